// Emojis, chat bubbles and gifts.
#include "client/account/OV_User.h"
#include "client/catalogue/OV_IngameGift.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Extensions.h"
#include "client/table/Avater.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_Emojis.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/ChipsManager.h"
#include "client/table/EmojiAnimator.h"
#include "client/table/SpeechBubble.h"
#include "client/text/FontSelector.h"
#include "client/ui/AnimatedObject.h"
#include "client/ui/SoundManager.h"
#include "client/ui/UI_Image.h"

void Avater::ShowEmoji(int type, bool bRemote) {
    // Others see the emoji on the seat, the sender on its own box. The sound below is common to
    // both paths.
    if (bRemote) {
        objEmoji->Play(type);
    } else {
        the<Box_MyAvater>().ShowEmoji(type);
        tellOthers<&Avater::ShowEmojiRPC>(type);
    }
    the<SoundManager>().PlayAudioClip(the<Box_Emojis>().GetEmojiAudio(type));
}

void Avater::ShowEmojiRPC(std::int32_t type) { ShowEmoji(type, true); }

// `StartTimer` announces a turn through these same parts, so chat and turn share one bubble on the
// seat.
SpeechBubble Avater::Bubble() const { return {objMyTurn, txtChat, objBackMyTurn, imgSticker, placeholderSticker}; }

void Avater::ShowChatMessage(const std::string& user_id, const std::string& message, const std::string& sticker_id,
                             const std::string& sticker_url, bool bRemote) {
    // The sender sees it on its own box.
    if (!bRemote) return tellOthers<&Avater::ShowChatMessageRPC>(user_id, message, sticker_id, sticker_url);
    // Blocking is applied by the receiver: the message is still sent, and other clients may show
    // it.
    if (GlobalVariables::User().IsBlocked(user_id)) return;
    Bubble().Show(message, sticker_url);
}

void Avater::ShowChatMessageRPC(std::string user_id, std::string message, std::string sticker_id,
                                std::string sticker_url) {
    // Blocking somebody works on the named id, so it has to be the sender's.
    if (_myPlayer && user_id == _myPlayer->userId) ShowChatMessage(user_id, message, sticker_id, sticker_url, true);
}

void Avater::SendGiftToEveryone(const OV_IngameGift& ingameGift) {
    if (!view) return;
    // Sent to all, so the sender's gift is drawn by the same handler as everybody else's. The
    // position is the unturned one, which means the same on each client.
    send<&Avater::SendGiftToEveryoneRPC>(*view, Targets::all, rooms().me(), the<AvaterManager>().GetMyAvaterPosition(),
                                         ingameGift.toJson());
}

void Avater::SendGiftToEveryoneRPC(Player sender, Vec3 avaterPosition, std::string strGiftInfo) {
    auto& seats = the<AvaterManager>();
    auto& chips = the<ChipsManager>();
    // Where the view has an owner, only that player may send gifts from this seat.
    if (!sender || (view->owner && sender != view->owner)) return;
    const auto& me = rooms().me();
    // The local player is shown by the box and not by a seat, so an own gift starts at the box; a
    // gift from others starts where their seat lies on this turned table.
    const auto start = sender == me ? seats.GetBoxMyAvaterPosition() : seats.SeenPosition(avaterPosition);
    // One gift flies to each player but the sender: with four players in the room, three are made.
    for (auto& player : rooms().players()) {
        if (player == sender) continue;
        const auto target =
            player == me ? seats.GetBoxMyAvaterPosition() : seats.SeenPosition(seats.GetAvaterPosition(player));
        // Zero means that the player has no seat yet, so there is nowhere for the gift to land.
        if (target != Vec3()) chips.CreateGift(start, target, strGiftInfo);
    }
}
