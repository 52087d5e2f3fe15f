/*
 * A pooled row that holds its own copy of a conversation and calls "onPrivateChatClicked" on the
 * listener given to Initialise, which therefore has to come before a tap can do anything.
 */
#pragma once
#include "client/catalogue/OV_ChatMessage.h"
#include "client/text/FontSelector.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// A conversation in the list of chats.
class btnPrivateChat : public PoolObject {
public:
    void Initialise(SceneObject& listener, const OV_PrivateMessageList&);
    void onChatClicked();

    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<UI_Button> btnChat;
    Ref<FontSelector> txtName;
    OV_PrivateMessageList conversation;
    Ref<SceneObject> listener;
};
