/*
 * Offers emojis and gifts to the people at the table. Show fills the emoji buttons once and asks
 * the back-end for gifts until an answer has filled them too; callbackGifts turns the records into
 * buttons. A tap comes back to onEmojiClicked or onGiftClicked, which close the box and pass the
 * choice to AvaterManager.
 */
#include "client/table/Box_Emojis.h"

#include "client/catalogue/OV_IngameGift.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Extensions.h"
#include "client/core/Request.h"
#include "client/table/AvaterManager.h"
#include "client/table/EmojiAnimator.h"
#include "client/table/btnEmoji.h"
#include "client/table/btnGift.h"
#include "client/ui/SpawnManager.h"

SCRIPT(Box_Emojis, HUDBox, parentItems, parentGifts, onEmojiClicked, onGiftClicked)

void Box_Emojis::Show() {
    HUDBox::Show();
    if (!bInitialised) InitialiseData();
    if (bInitialisedGifts) return;
    OV_IngameGift::GetIngameGifts({"updated_at", "desc", 0, 20, "title,images"},
                                  answerTo(this, &Box_Emojis::callbackGifts))
        .letGo();
}

void Box_Emojis::InitialiseData() {
    auto& pool = the<SpawnManager>();
    bInitialised = true;
    for (int kind = 0; kind < static_cast<int>(Emoji::Max); ++kind)
        if (auto* button = pool.SpawnBtnEmoji(*parentItems))
            button->Initialise(object(), static_cast<Emoji>(kind), emojiPicture(kind));
}

void Box_Emojis::callbackGifts(const WebRequest& request) {
    // A failed answer leaves the flag false, so the next Show asks again. If the box was opened
    // twice before an answer came, the second list is dropped instead of doubling the buttons.
    if (request.responseCode != 200 || bInitialisedGifts) return;
    std::vector<std::shared_ptr<OV_IngameGift>> gifts;
    for (auto& record : OV_Extensions::toArrayList(request.text))
        gifts.push_back(std::make_shared<OV_IngameGift>(record));
    InitialiseGifts(gifts);
    bInitialisedGifts = true;
}

void Box_Emojis::InitialiseGifts(const std::vector<std::shared_ptr<OV_IngameGift>>& gifts) {
    auto& pool = the<SpawnManager>();
    for (auto& gift : gifts)
        if (auto* button = pool.SpawnBtnGift(*parentGifts)) button->Initialise(object(), gift);
}

void Box_Emojis::onEmojiClicked(int emojiType) {
    Hide();
    the<AvaterManager>().ShowEmoji(rooms().me(), emojiType);
}

void Box_Emojis::onGiftClicked(std::shared_ptr<OV_IngameGift> ingameGift) {
    Hide();
    // The choice is stored even when null, but a null gift is not sent.
    GlobalVariables::ingameGift = ingameGift;
    if (ingameGift) the<AvaterManager>().SendGiftToEveryone(*ingameGift);
}

// One name serves both the picture and the sound of an emoji.
std::string Box_Emojis::GetEmojiAudio(int index) const { return emojiPicture(index); }
