/*
 * A button for one emoji: Initialise must name the listener before a click can reach anybody.
 */
#pragma once
#include "client/table/Emoji.h"
#include "engine/engine.h"

class UI_Button;

class btnEmoji : public Script {
public:
    void Initialise(SceneObject& listener, Emoji emojiType, const std::string& sprite);
    void onEmojiClicked();

    Ref<UI_Button> btnMain;
    Ref<Picture> image;
    Emoji emojiType{};
    Ref<SceneObject> listener;
};
