#pragma once
#include "client/auctions/AuctionItem.h"
#include "client/ui/Menu.h"
#include "client/ui/UI_ToggleButton.h"

// Auctions between players: all of them, the player's own, and the goods that he can put up. Their requests send
// nothing yet, so the lists stay empty.
class Menu_Auctions : public Menu {
public:
    void SetupMenu() override;
    void OnScriptEnable() override;
    void onBack() override;
    void onPlayerRefresh(bool);
    void onAuctionCreated(bool);
    void onAuctions() { ShowAllAuctions(); }
    void onMyAuctions() { ShowMyAuctions(); }
    void onCreateAuction() { ShowCreateAuction(); }
    void ShowAllAuctions();
    void ShowMyAuctions();
    void ShowCreateAuction();
    void callbackItems(const WebRequest&);
    void LoadFromCache(const Json& rows);
    void callbackSellableItems(const WebRequest&);
    void AuctionItemClicked(OV_Auction auction);
    void onSellableItemClicked(OV_SellableItem sellableItem);

    Ref<SceneObject> parentItems;
    Ref<UI_ToggleButton> toggleAuctions, toggleMyAuctions, toggleCreateAuction;
    Ref<FontSelector> txtCoins, txtGems;
    Refs<AuctionItem> itemsList;
    Refs<SellableItem> sellableItemsList;

private:
    void fill(const Json& auctions, const Json& goods);
};
