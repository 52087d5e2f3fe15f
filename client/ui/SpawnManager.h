/*
 * Gathers the spawners of the scene in one place, each tying a component type to the string it is
 * built with. Code reaches them through instance and uses the member for the type it wants.
 * SpawnAudioClipObj stands apart, as an ordinary method that asks the ObjectPool itself.
 */
#pragma once
#include "client/ui/OV_SpawnManager.h"

/* Declarations are enough here, as the types serve only as template arguments, and this header
   need not include theirs. Code that uses the members of one needs its full definition. */
class AuctionItem;
class AvaterItem;
class BidderItem;
class btnAvaterAnimation;
class btnEmoji;
class btnGift;
class btnPrivateChat;
class Chip;
class DailyLoginItem;
class DailyQuestItem;
class DamageText;
class DiceScoreItem;
class FriendRoomSelectionButton;
class GenericAvater;
class IngameGiftItem;
class LeaderboardItem;
class MoreGameItem;
class MyIngameGiftItem;
class MyRewardItem;
class MyThingItem;
class MyTransferItem;
class NoteItem;
class RewardItem;
class RoomInfoItem;
class RoomSelectionButton;
class SellableItem;
class StickerPage;
class TournamentItem;

class SpawnManager : public OV_SpawnManager {
public:
    static SpawnManager* instance() { return sceneSingleton<SpawnManager>(); }

    /* In each entry the string repeats the type's name letter for letter, spellings such as Avater
       included. The compiler does not compare the two, so renaming a class leaves its string
       behind. */
    const Spawn<AvaterItem> SpawnAvaterItem{"AvaterItem"};
    const Spawn<RoomInfoItem> SpawnRoomInfoItem{"RoomInfoItem"};
    const Spawn<RewardItem> SpawnRewardItem{"RewardItem"};
    const Spawn<MyRewardItem> SpawnMyRewardItem{"MyRewardItem"};
    const Spawn<MyThingItem> SpawnMyThingItem{"MyThingItem"};
    const Spawn<GenericAvater> SpawnGenericAvater{"GenericAvater"};
    const Spawn<StickerPage> SpawnStickerPage{"StickerPage"};
    const Spawn<DiceScoreItem> SpawnDiceScoreItem{"DiceScoreItem"};
    const Spawn<RoomSelectionButton> SpawnRoomSelectionButton{"RoomSelectionButton"};
    /* Only the member's name has a capital B; the type and the string both begin with a small one. */
    const Spawn<btnEmoji> SpawnBtnEmoji{"btnEmoji"};
    const Spawn<btnGift> SpawnBtnGift{"btnGift"};
    const Spawn<btnAvaterAnimation> SpawnBtnAvaterAnimation{"btnAvaterAnimation"};
    const Spawn<TournamentItem> SpawnTournamentItem{"TournamentItem"};
    const Spawn<DailyQuestItem> SpawnDailyQuestItem{"DailyQuestItem"};
    const Spawn<DailyLoginItem> SpawnDailyLoginItem{"DailyLoginItem"};
    const Spawn<AuctionItem> SpawnAuctionItem{"AuctionItem"};
    const Spawn<BidderItem> SpawnBidderItem{"BidderItem"};
    const Spawn<SellableItem> SpawnSellableItem{"SellableItem"};
    const Spawn<Chip> SpawnChip{"Chip"};
    const Spawn<LeaderboardItem> SpawnLeaderboardItem{"LeaderboardItem"};
    const Spawn<FriendRoomSelectionButton> SpawnFriendRoomSelectionButton{"FriendRoomSelectionButton"};
    const Spawn<btnPrivateChat> SpawnBtnPrivateChat{"btnPrivateChat"};
    const Spawn<NoteItem> SpawnNoteItem{"NoteItem"};
    const Spawn<DamageText> SpawnDamageText{"DamageText"};
    const Spawn<IngameGiftItem> SpawnIngameGiftItem{"IngameGiftItem"};
    const Spawn<MyIngameGiftItem> SpawnMyIngameGiftItem{"MyIngameGiftItem"};
    const Spawn<MyTransferItem> SpawnMyTransferItem{"MyTransferItem"};
    const Spawn<MoreGameItem> SpawnMoreGameItem{"MoreGameItem"};

    /* Gives a bare SceneObject and uses only the x and y of pos. The result is the address of a
       reference, so it needs no test for null. */
    SceneObject* SpawnAudioClipObj(Vec3 pos);
};
