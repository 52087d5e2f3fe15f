/*
 * Lists auctions and the goods a player can put up, with the player's balance above them. Each tab
 * sends a request whose callback passes its rows to fill(), which serves both kinds of row under
 * one parent. A tap on an auction opens its details by way of GlobalVariables, and a tap on a good
 * opens the price box.
 */
#include "client/auctions/Menu_Auctions.h"

#include "client/account/OV_Player.h"
#include "client/auctions/Box_CreateNewAuction.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/text/MyUtility.h"
#include "client/ui/fillRows.h"

SCRIPT(Menu_Auctions, Menu, parentItems, toggleAuctions, toggleMyAuctions, toggleCreateAuction, txtCoins, txtGems,
       onAuctions, onMyAuctions, onCreateAuction, AuctionItemClicked, onSellableItemClicked)

void Menu_Auctions::OnScriptEnable() {
    OV_Events::onPlayerRefresh += {this, &Menu_Auctions::onPlayerRefresh};
    OV_Events::auctionCreated += {this, &Menu_Auctions::onAuctionCreated};
}

void Menu_Auctions::SetupMenu() {
    Menu::SetupMenu();
    ShowAllAuctions();
    toggleAuctions->ToggleOnOff(true);
    // Called by hand to show the balance now; later changes come by the event.
    onPlayerRefresh(true);
}
void Menu_Auctions::onPlayerRefresh(bool) {
    txtCoins->Text(MyUtility::GetBankerCurrency(GlobalVariables::Player().credits));
    txtGems->Text(MyUtility::GetBankerCurrency(GlobalVariables::Player().gems));
}
void Menu_Auctions::onAuctionCreated(bool) {
    // A new auction may change what can still be put up, so the goods are fetched again, but only
    // while their tab is open.
    if (toggleCreateAuction->IsOn()) ShowCreateAuction();
}

// ---- the three lists

static constexpr int newestFirst = -1, rows = 10;

void Menu_Auctions::ShowAllAuctions() {
    OV_Auction::GetAllAuctions("updated_at", newestFirst, 0, rows,
                               answerTo(this, &Menu_Auctions::callbackItems).awaited());
}
// Shares callbackItems with ShowAllAuctions, so the two lists are drawn alike and use the same
// cache.
void Menu_Auctions::ShowMyAuctions() {
    OV_Auction::GetMyAuctions("updated_at", newestFirst, 0, rows,
                              answerTo(this, &Menu_Auctions::callbackItems).awaited());
}
void Menu_Auctions::ShowCreateAuction() {
    OV_Auction::GetMySellableItems("", "updated_at", newestFirst, 0, rows,
                                   answerTo(this, &Menu_Auctions::callbackSellableItems).awaited());
}

// Auctions and goods take turns in one list.
void Menu_Auctions::LoadFromCache(const Json& auctions) { fill(auctions, Json::array()); }
// Callers pass an empty array for the kind that is not wanted, so both lists are filled on each
// change of tab and agree on what lies under parentItems.
void Menu_Auctions::fill(const Json& auctions, const Json& goods) {
    fillRows<OV_Auction>(itemsList, &SpawnManager::SpawnAuctionItem, parentItems, auctions);
    fillRows<OV_SellableItem>(sellableItemsList, &SpawnManager::SpawnSellableItem, parentItems, goods);
}

void Menu_Auctions::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    // The cache holds whichever auction list arrived last, all or the player's own.
    GlobalVariables::dataArrayAuctions = OV_Resource::LoadJArray(request.text);
    LoadFromCache(GlobalVariables::dataArrayAuctions);
}
void Menu_Auctions::callbackSellableItems(const WebRequest& request) {
    // Goods are not cached; each visit to their tab asks for them anew.
    if (request.responseCode == 200) fill(Json::array(), OV_Resource::LoadJArray(request.text));
}

// ---- taps on rows

void Menu_Auctions::AuctionItemClicked(OV_Auction auction) {
    // Must be set before the menu is created, because Menu_AuctionDetails::SetupMenu reads it.
    GlobalVariables::auction = std::make_shared<OV_Auction>(std::move(auction));
    CreateNextMenu(MenuType::AuctionDetailsMenu);
}
void Menu_Auctions::onSellableItemClicked(OV_SellableItem sellableItem) {
    the<Box_CreateNewAuction>().Show(sellableItem);
}

void Menu_Auctions::onBack() { CreateMainMenu(); }
