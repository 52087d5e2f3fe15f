/*
 * Declares the box of emojis and gifts, whose buttons are made on first use and not again by later
 * Shows.
 */
#pragma once
#include "client/ui/HUDBox.h"

class OV_IngameGift;
struct WebRequest;

// Emojis and gifts for the people at the table.
class Box_Emojis : public HUDBox {
public:
    static Box_Emojis* instance() { return sceneSingleton<Box_Emojis>(); }

    using HUDBox::Show;
    void Show() override;
    void InitialiseData();
    void callbackGifts(const WebRequest&);
    void InitialiseGifts(const std::vector<std::shared_ptr<OV_IngameGift>>&);
    void onEmojiClicked(int emojiType);
    void onGiftClicked(std::shared_ptr<OV_IngameGift> ingameGift);
    std::string GetEmojiAudio(int index) const;  // empty: none

    // Two flags, because the emojis are built at once while the gifts wait for an answer of the
    // back-end.
    bool bInitialised = false, bInitialisedGifts = false;
    Ref<SceneObject> parentItems, parentGifts;
};
