/*
 * Offers pooled rows as members that are called like functions. Each member pairs an item class
 * with the name of its layout; calling it takes an object from ObjectPool and returns that class
 * from it. The caller then fills the item, and gives it back through DespawnObject.
 */
#pragma once
#include "client/ui/ObjectPool.h"
#include "engine/engine.h"

// Declarations are enough here, because a Spawn's call operator is compiled only where it is used.
// The code that calls one must include the item's full class.
class ChatItem_Text;
class ChatPackItem;
class ClaimedGiftItem;
class ClanLogoButton;
class GameItem;
class GiftItem;
class ProviderItem;
class QuickTextItem;
class ReferralPlayerItem;
class ReferralSaleItem;
class ShopItem;

// Takes one row or effect from the pool, by the name of its layout: at a position, or into a parent. Whoever asks fills
// it with its own Initialise.
template <class T>
struct Spawn {
    // A view, not a copy: the text must outlive the Spawn, as the literals below do.
    std::string_view layout;

    T* operator()(Vec3 pos = {}) const { return the<ObjectPool>().Spawn(layout, pos.xy()).template get<T>(); }
    T* operator()(SceneObject& parent) const {
        // Taken at the default position first, then moved under the parent.
        T* item = (*this)();
        // The layout may lack the class T; the result is then null, and callers have to expect
        // that.
        if (item) item->object().putInto(parent);
        return item;
    }
};

class OV_SpawnManager : public Script {
public:
    static OV_SpawnManager* instance() { return sceneSingleton<OV_SpawnManager>(); }

    const Spawn<ChatItem_Text> SpawnChatItemText{"ChatItem_Text"};
    const Spawn<GiftItem> SpawnGiftItem{"GiftItem"};
    const Spawn<ClaimedGiftItem> SpawnClaimedGiftItem{"ClaimedGiftItem"};
    const Spawn<ReferralPlayerItem> SpawnReferralPlayerItem{"ReferralPlayerItem"};
    const Spawn<ReferralSaleItem> SpawnReferralTransactionItem{"ReferralSaleItem"};
    const Spawn<GameItem> SpawnGameItem{"GameItem"};
    const Spawn<ShopItem> SpawnShopItem{"ShopItem"};
    // The same class as SpawnShopItem in another layout, so both are filled the same way.
    const Spawn<ShopItem> SpawnShopItemLarge{"ShopItemLarge"};
    const Spawn<ProviderItem> SpawnProviderItem{"ProviderItem"};
    const Spawn<ChatPackItem> SpawnChatPackItem{"ChatPackItem"};
    const Spawn<ClanLogoButton> SpawnClanLogoButton{"ClanLogoButton"};
    const Spawn<QuickTextItem> SpawnQuickTextItem{"QuickTextItem"};

    void DespawnObject(SceneObject* objTransform);
    void DespawnObject(SceneObject* objTransform, float delay);
};
