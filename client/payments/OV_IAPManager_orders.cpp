// What one request buys for gems or keys, or sends to another player. The back-end carries it out once, under the
// order's own number: the phone asks until it is answered, also after a restart.
#include "client/account/OV_Player.h"
#include "client/catalogue/OV_Avater.h"
#include "client/catalogue/OV_Clan.h"
#include "client/catalogue/OV_Reward.h"
#include "client/catalogue/OV_SellableItem.h"
#include "client/catalogue/OV_StickerGroup.h"
#include "client/core/Asking.h"
#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Utility.h"
#include "client/payments/Box_ClaimRewardPhoneBill.h"
#include "client/payments/OV_IAPManager.h"
#include "client/rewards/RewardItem.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

static constexpr double patience = 15;  // so many seconds the player waits

// Maps the source_type of an order to the request that carries it out. Each row passes o.id on,
// and this must hold for a new row too: the id makes a repeated request the same order. The
// lambdas capture nothing, as they are stored as plain function pointers.
static constexpr struct {
    std::string_view kind;
    Task<WebRequest> (*ask)(const Payment& order);
} kinds[] = {
    {"sellable_item",
     [](const Payment& o) {
         return OV_SellableItem::BuySellableItem(o.good, {"", "", "", o.id}, "gems", {}, o.amount);
     }},
    {"sticker_group",
     [](const Payment& o) {
         return OV_StickerGroup::BuyStickerGroup(o.good, {"buy", "stickers", o.good, o.id}, "gems", {}, o.amount);
     }},
    {"avater",
     [](const Payment& o) {
         return OV_Avater::BuyAvater(o.good, {"", "", "", o.id}, "gems", {}, o.amount);
     }},
    {"buy_chat_pack",
     [](const Payment& o) {
         // AddValues and ClaimReward get the price as a change of the balance, hence the minus: 50
         // gems go out as -50. The Buy calls above take it as a positive price.
         return OV_Player::AddValues("me", {"buy_chat_pack", o.good, "", o.id}, "gems", -o.amount);
     }},
    {"icon_pack",
     [](const Payment& o) {
         return OV_Player::AddValues("me", {"icon_pack", o.good, "", o.id}, "gems", -o.amount);
     }},
    {"chest",
     [](const Payment& o) {
         return OV_Reward::ClaimReward(o.good, {"reward", "claim", "", o.id}, "chest", "keys", -o.amount);
     }},
    {"transfer",
     [](const Payment& o) {
         return OV_Player::TransferValues(o.good, {"transfer", "credits", "", o.id}, o.money, o.amount);
     }},
    {"clan",
     [](const Payment& o) {
         return OV_Clan::DonateToClan({"clan", "donate", o.money, o.id}, o.money, o.amount);
     }},
};

static Task<WebRequest> ask(const Payment& order) {
    for (auto& kind : kinds)
        if (kind.kind == order.source_type) return kind.ask(order);
    // A kind without a row is an error in the calling code. This function is no coroutine, so the
    // exception comes at the call itself and not at the co_await.
    throw std::logic_error("nobody sells a " + order.source_type);
}

// He may have bought it, or spent his gems, on another phone; or the house has other prices by now.
Task<> OV_IAPManager::lookAnew(WebRequest refusal) {
    // New prices are fetched only for this one reason; the player's balance below is refreshed
    // after each refusal.
    if (refusal.text == "ID_PriceChanged") the<MyConfigurationsManager>().DownloadLatestConfigurations(true);
    auto refreshing = OV_Player::GetPlayerInfo(Reply().quietly());
    co_await std::move(refreshing);
}

Task<WebRequest> OV_IAPManager::Order(std::string kind, std::string good, std::string money, std::int32_t amount) {
    Payment order;
    // All five properties must agree. Two taps on the same chest for 10 keys share one id while
    // the first is unanswered; a tap for 20 keys is a new order.
    for (auto& open : payments.all())  // the same again while the first is open is the first
        if (open.isOrder() && open.isMine() && open.source_type == kind && open.good == good && open.money == money &&
            open.amount == amount)
            order = open;
    if (!order) {
        order = payments.begin("order", kind, OV_IAP());
        order.good = good;
        order.money = money;
        order.amount = amount;
        // Saved before the first request, so that an order sent just before the app ends is still
        // known after a restart.
        payments.save(order);
    }
    // Keeps resumeOrder away from this order while the player waits for it here.
    crediting.insert(order.id);
    retryAfter = 0;
    // The lambda holds its own copy of the order, so each repetition asks under the same id.
    auto asking = untilAnswered([order] { return ask(order); }, patience);
    const WebRequest reply = co_await std::move(asking);
    crediting.erase(order.id);
    if (isAnswered(reply)) {
        // A refusal is an answer too and closes the order. Only an unanswered one stays in the
        // book.
        payments.remove(order);
        if (reply.responseCode != 200) {
            auto looking = lookAnew(reply);
            co_await std::move(looking);
        }
    } else {
        if (order.isMine()) Notices::Toast("ID_PurchaseGoesOn");
        tryLater();
    }
    co_return reply;
}

// Nobody waits for it any more.
Task<> OV_IAPManager::resumeOrder(Payment order) {
    // Leaves when Order or an earlier resume is still asking for this one.
    if (!order.isMine() || !crediting.insert(order.id).second) co_return;
    // Asks once, without the patience that Order has; the repetition comes from tryLater.
    auto asking = ask(order);
    const WebRequest reply = co_await std::move(asking);
    crediting.erase(order.id);
    if (!isAnswered(reply)) {
        tryLater();
        co_return;
    }
    // Removed before the refresh, so an interruption there does not bring the answered order back.
    payments.remove(order);
    if (reply.responseCode != 200) co_return;
    const OV_Reward won(OV_Utility::ParseHashtable(OV_Resource::LoadJObject(reply.text), "reward"));
    Notices::Toast(order.source_type == "chest" ? prizeName(won) : "ID_TransactionSuccessful");
    if (order.source_type == "chest") the<Box_ClaimRewardPhoneBill>().ShowOpen();
    auto refreshing = OV_Player::GetPlayerInfo();
    co_await std::move(refreshing);
    // Sent after the refresh, so that listeners find the new state of the player.
    Messenger<bool>::Invoke("OnCheckItem", true);
}
