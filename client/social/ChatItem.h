#pragma once
#include "client/catalogue/OV_ChatMessage.h"
#include "client/text/FontSelector.h"
#include "client/ui/ItemAnimator.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// One message of a chat: the player's own on the right, those of others on the
// left below their name.
class ChatItem : public Script {
public:
    void PreInitialise(OV_ChatMessage message,
                       OV_ChatMessage previous);  // the one above it
    void onProfileClicked();

    void enabled() override;

    Ref<SceneObject> objIcon, objLeft,
        objRight;                                 // who and when; what others say, what the player says
    Ref<SceneObject> backMessage, backMyMessage;  // as wide as their texts
    Ref<UI_Button> btnProfile;
    Ref<UI_Image> imgIcon, imgBadge, imgSticker, imgMySticker;
    Ref<FontSelector> txtName, txtDate, txtMessage, txtMyMessage;
    std::string defaultProfile, defaultSticker, defaultBadge;

    OV_ChatMessage chatMessage, previousChatMessage;

private:
    void Initialise();
    void Say(SceneObject* back, FontSelector* label, UI_Image* sticker);
    bool bHolding = false;
    float widest = 0;  // a bubble
};

class ChatItem_Left : public ChatItem {};
