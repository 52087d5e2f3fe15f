/*
 * Shows one tier of tables and turns a tap on it into a search for a seat. Initialise stores the
 * tier and draws it, and RoomInfoUpdated later refreshes its price colour and player count. A tap
 * checks the connection, then coins, then gems, and only then fills GlobalVariables and hands over
 * to RoomInfoManager. Without a connection the row marks itself, reconnects, and repeats the tap
 * when the connected event comes. A refusal for lack of money asks a question, whose answer code
 * returns to onMessageBoxOKClicked.
 */
#include "client/rooms/RoomInfoItem.h"

#include "client/account/OV_Player.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/rewards/Box_HourlyChest.h"
#include "client/rooms/MenuPhotonNetworkManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonRoomInfoManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Photon_Events.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/text/Localisation.h"
#include "client/text/MyUtility.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_Image.h"
#include "client/ui/Utility.h"

SCRIPT(RoomInfoItem, PoolObject, btnItem, imgIcon, defaultSprite, objCoin, objGem, objAllInMode, txtTitle, txtAmount,
       txtHighestBet, txtPlayers, onItemClicked, onMessageBoxOKClicked)

enum { BuyCoins = 3, BuyGems = 4, OpenChest = 5 };

void RoomInfoItem::enabled() {
    txtPlayers->Text("----");
    Photon_Events::onPhotonNetworkConnected += {this, &RoomInfoItem::onPhotonNetworkConnected};
    Messenger<bool>::AddListener("RoomInfoUpdated", {this, &RoomInfoItem::RoomInfoUpdated});
    OV_Events::onPlayerRefresh += {this, &RoomInfoItem::RoomInfoUpdated};
}

void RoomInfoItem::Initialise(const OV_RoomInfo& info) {
    roomInfo = info;
    environmentType = info.environmentType;
    bConnectingToPhotonNetwork = false;  // that tap was for what this row showed before
    if (info.coins > 0 && info.gems > 0) client().log("A tier has its price in coins and in gems: " + info.name);
    btnItem->SetInteractable(GlobalVariables::controllerType != ControllerType::Bot);
    const bool bCoins = info.gems < 1;
    objCoin->setActive(bCoins);
    objGem->setActive(!bCoins);
    objAllInMode->setActive(GlobalVariables::bAllIn);
    const std::int64_t stake = bCoins ? info.coins : info.gems;
    txtAmount->Text(MyUtility::toShortCurrency(stake));
    const bool bBuysIn = GlobalVariables::gameType == GameType::Tamrel_AllIns;  // nothing else limits its bets
    // With a stake of 100 and 10 stakes to enter, a Tamrel_AllIns row names 1000 as the sum to sit
    // down with; other games multiply by highestBet instead. A product of 0 leaves the line empty.
    const auto most = stake * (bBuysIn ? game().stakesToEnter : game().highestBet);
    const char* words = bBuysIn ? "ID_SitDownWith" : "ID_BetsUpTo";
    txtHighestBet->Text(most ? translated(words, {MyUtility::toShortCurrency(most)}) : "");
    txtTitle->Text(info.localised_title);
    imgIcon->Show(info.image_url, defaultSprite + nameOf(environmentType));
    RoomInfoUpdated(true);
}

// The flag is ignored, which lets one handler serve both the room news and the player's refresh.
// Balance and price are in the same currency, chosen by whether the tier costs gems.
void RoomInfoItem::RoomInfoUpdated(bool) {
    const auto& player = GlobalVariables::Player();
    const std::int64_t stake = roomInfo.gems < 1 ? roomInfo.coins : roomInfo.gems;
    const std::int64_t mine = roomInfo.gems < 1 ? player.credits : player.gems;
    txtAmount->SetColor(Utility::Named(mine < stake * game().stakesToEnter ? "dim" : "money"));  // too dear for now
    const auto count = the<PhotonRoomInfoManager>().GetPlayersCount(GlobalVariables::gameType, environmentType,
                                                                    roomInfo.gems > 0 ? "gems" : "credits");
    txtPlayers->Text(std::to_string(count));
}

// ---- a tap

bool RoomInfoItem::canPay(std::int64_t money, std::int64_t required, const char* text, int answer) {
    // Having exactly the sum is enough. Otherwise the question carries the answer code with it,
    // and the caller must stop there.
    if (money >= required) return true;
    Notices::Ask(object(), translated(text, {MyUtility::GetBankerCurrency(required)}), answer);
    return false;
}

// Nothing shared is changed until both checks have passed, so a refused tap leaves the
// GlobalVariables of the last table alone.
void RoomInfoItem::onItemClicked() {
    if (!rooms().connected()) return run(ReconnectBehaviour());

    const auto& player = GlobalVariables::Player();
    const int stakes = game().stakesToEnter;
    requiredCoins = roomInfo.gems > 0 ? 0 : std::int64_t(roomInfo.coins) * stakes;
    requiredGems = std::int64_t(roomInfo.gems) * stakes;
    const bool bChest = the<Box_HourlyChest>().bCanClaim;  // nearer than the shop, and free
    if (!canPay(player.credits, std::int64_t(roomInfo.coins) * stakes,
                bChest ? "ID_ChestForRoom" : "ID_NotEnoughCreditsForRoom", bChest ? OpenChest : BuyCoins))
        return;
    if (!canPay(player.gems, requiredGems, "ID_NotEnoughGemsForRoom", BuyGems)) return;

    Notices::Veil();
    GlobalVariables::environment = environmentType;
    GlobalVariables::tournament_id = roomInfo.tournament_id;
    GlobalVariables::clanwar_id = roomInfo.clanwar_id;
    GlobalVariables::secondary_type = roomInfo.secondary_type;
    GlobalVariables::bIsCoins = roomInfo.coins > 0;
    // Must be set before JoinRandomRoom, which reads it as the minimum bet of the table it looks
    // for.
    GlobalVariables::MinBetAmount = roomInfo.coins > 0 ? roomInfo.coins : roomInfo.gems;

    the<PhotonRoomInfoManager>().InitialiseCardGameScripts();
    rooms().write(rooms().me(), {PlayerKey::BadgeURL = player.BadgeUrl()});
    // The last argument is the full sum to enter, not one stake: 100 coins at 10 stakes pass 1000.
    the<RoomInfoManager>().JoinRandomRoom(environmentType, roomInfo.gems > 0,
                                          requiredGems > 0 ? requiredGems : requiredCoins);
}

// The codes are those given to canPay; other codes do nothing.
void RoomInfoItem::onMessageBoxOKClicked(int returnedCode) {
    auto& bar = the<Box_BottomBar>();
    if (returnedCode == BuyCoins) bar.GoToStore(ShopItemType::Coins);
    if (returnedCode == BuyGems) bar.GoToStore(ShopItemType::Gems);
    if (returnedCode == OpenChest) the<Box_HourlyChest>().onChest();
}

// ---- no connection: once it is there, the tap is repeated

Routine RoomInfoItem::ReconnectBehaviour() {
    Notices::Toast("ID_Reconnecting");
    txtPlayers->Text("----");
    // Clears the mark on the sibling rows, so that one connection doesn't set off several joins.
    for (auto* tier : object().parent()->below<RoomInfoItem>())
        tier->bConnectingToPhotonNetwork = tier == this;  // the last tap counts
    Notices::Busy();
    co_await seconds(2);
    the<MenuPhotonNetworkManager>().Connect();
}

void RoomInfoItem::onPhotonNetworkConnected(bool) {
    // The mark is cleared before the tap is repeated, because the tap may find the line gone again
    // and set it anew.
    if (std::exchange(bConnectingToPhotonNetwork, false)) onItemClicked();
}
