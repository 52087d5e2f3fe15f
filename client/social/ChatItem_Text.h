/*
 * Shows one chat message as a name, a text and a picture, and animates it in and out.
 */
#pragma once
#include "client/text/FontSelector.h"
#include "client/ui/ItemAnimator.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Image.h"

// Messages are only taken by reference here, so their names are enough.
class ChatMessage;
class OV_ChatMessage;

// A line of the hub's ticker.
class ChatItem_Text : public PoolObject {
public:
    void Started() override;
    void Initialise(const ChatMessage&);
    void Initialise(const OV_ChatMessage&);
    void Show();
    void Hide();

    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtName, txtMessage;
    std::string defaultSprite;

private:
    Refs<ItemAnimator> animators;
};
