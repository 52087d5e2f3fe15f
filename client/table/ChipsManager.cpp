/*
 * Shows money moving between seats and pot as chips, and keeps the list of those in the pot.
 * Amounts in the table's currency become coin units, GetChipCounts splits them into kinds, and
 * CreateChips spawns the chips or RemoveChips picks them out of chipsList. Both turn a seat into a
 * place through ChipPosition, which treats the local seat apart.
 */
#include "client/table/ChipsManager.h"

#include <algorithm>
#include <limits>

#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/DamageText.h"
#include "client/table/IngameGiftItem.h"
#include "client/ui/AnimatedObject.h"
#include "client/ui/SoundManager.h"
#include "client/ui/SpawnManager.h"
#include "engine/interface/placement.h"

SCRIPT(ChipsManager, Script, parentItem, transformFinalPlace)

// An amount that a peer names may be any number: more chips than these are not worth waiting for.
static constexpr std::int64_t mostChips = 40;

// ---- amounts

std::int64_t ChipsManager::ToCoins(std::int64_t amount) const {
    if (GlobalVariables::bIsCoins) return amount;
    // Clamping comes first so that the multiplication by 1000 cannot overflow.
    constexpr auto most = std::numeric_limits<std::int64_t>::max() / GemsToCoinsRatio;
    return std::clamp(amount, -most, most) * GemsToCoinsRatio;
}

std::int64_t ChipsManager::FromCoins(std::int64_t coins) const {
    // The division drops what is less than a gem: 2500 coin units give 2.
    return GlobalVariables::bIsCoins ? coins : coins / GemsToCoinsRatio;
}

// Works greedily from the largest kind down: 75,000 is one chip each of 50K, 20K and 5K. A rest
// below 1000 gets no chip. For a banker, up to five of each of the four smallest kinds are taken
// first: 100,000 gives five each of 1K, 2K and 5K and five of 10K, and the remaining 10,000 adds a
// sixth 10K.
ChipsManager::ChipCounts ChipsManager::GetChipCounts(std::int64_t rest, bool bCheckChips, bool bBanker) const {
    ChipCounts counts{};
    const auto take = [&](std::size_t kind, std::int64_t count) {
        counts[kind] += count;
        rest -= count * chipValues[kind];
    };
    // A banker's pile has some small chips of each kind.
    for (std::size_t kind = 0; bBanker && !bCheckChips && kind < 4; ++kind)
        take(kind, std::clamp<std::int64_t>(rest / chipValues[kind], 0, 5));
    for (auto kind = counts.size(); kind-- > 0;) {
        auto count = std::max<std::int64_t>(rest / chipValues[kind], 0);
        // Only chips in the pot can be taken, so smaller kinds stand in for missing larger ones:
        // 50,000 from two 20K and one 10K takes all three. What the pot cannot match stays
        // uncovered.
        if (bCheckChips)
            count = std::min<std::int64_t>(count, std::ranges::count_if(chipsList, [&](auto& chip) {
                                               return chip && chip->chipType == static_cast<ChipType>(kind);
                                           }));
        take(kind, count);
    }
    return counts;
}

std::int64_t ChipsManager::GetCurrentChipValues() const {
    std::int64_t sum = 0;
    for (auto& chip : chipsList)
        if (chip) sum += chip->chipValue;
    return sum;
}

// ---- places

void ChipsManager::AssignMyAvaterPosition() { myPosition = the<AvaterManager>().GetMyAvaterPosition(); }

// The local player's chips come from and go to its own box.
Vec3 ChipsManager::ChipPosition(Vec3 seat) {
    if (myPosition == Vec3()) AssignMyAvaterPosition();
    auto& box = the<Box_MyAvater>();
    // The spawn point belongs to another box, so its place is expressed relative to the centre of
    // the chips' parent.
    if (seat != Vec3() && seat == myPosition && box.chipSpawnPoint && parentItem) {
        const auto middle = placeOf(*box.chipSpawnPoint).centre(), table = placeOf(*parentItem).centre();
        return middle - table;
    }
    return the<AvaterManager>().SeenPosition(seat);
}

// ---- into the pot

Routine ChipsManager::CreateChips(Vec3 origPos, int randomSeed, std::int64_t origValue, bool bBanker) {
    const auto from = ChipPosition(origPos);
    const auto counts = GetChipCounts(ToCoins(origValue), false, bBanker);
    std::mt19937 chance(static_cast<std::uint32_t>(randomSeed));
    // Negated, because what enters the pot leaves the player.
    CreateMoneyText(from, randomSeed, -origValue);
    // Counts across all kinds. As the largest come first, the limit cuts off the small ones; forty
    // chips at 0.15 s take 6 seconds.
    std::int64_t made = 0;
    for (auto kind = counts.size(); kind-- > 0;)
        for (std::int64_t i = 0; i < counts[kind] && made < mostChips; ++i, ++made) {
            CreateChip(from, static_cast<ChipType>(kind), chance);
            co_await seconds(bBanker ? 0.1 : 0.15);
        }
}

void ChipsManager::CreateChip(Vec3 origPos, int origValue, int randomSeed) {
    // Only an exact chip value makes a chip; 3000 makes none.
    const auto* kind = std::ranges::find(chipValues, origValue);
    if (kind == std::end(chipValues)) return;
    std::mt19937 chance(static_cast<std::uint32_t>(randomSeed));
    CreateChip(origPos, static_cast<ChipType>(kind - std::begin(chipValues)), chance);
}

// The upper bound is excluded and must lie above the lower: 0 and 2 give 0 or 1. Distributions of
// the standard library may differ between implementations, while mt19937 with a plain remainder
// gives the same numbers everywhere.
static int between(std::mt19937& chance, int from, int below) {
    return from + static_cast<int>(chance() % static_cast<std::uint32_t>(below - from));
}

void ChipsManager::CreateChip(Vec3 origPos, ChipType type, std::mt19937& chance) {
    auto* chip = parentItem ? the<SpawnManager>().SpawnChip(*parentItem) : nullptr;
    if (!chip) return;
    // From here the chip counts as part of the pot, though it is still on its way.
    chipsList.emplace_back(chip);
    chip->Initialise(type);
    chip->object().rect.position = origPos.xy();
    // Each chip takes three draws: x, y, then the angle. Another order or number of draws would
    // scatter the chips differently from clients that keep this one.
    const auto x = static_cast<float>(between(chance, -100, 100)), y = static_cast<float>(between(chance, -180, 180));
    const auto angle = static_cast<float>(between(chance, 0, 360));
    const Vec2 pot = transformFinalPlace->rect.position;
    chip->object().tweenRotation(angle, 0.3f);
    chip->object().tweenPosition(pot + Vec2{x, y}, 0.5f).ease(Ease::outQuart);
    the<SoundManager>().PlaySFX(SFXType::SFX_ChipsPouring);
}

void ChipsManager::CreateMoneyText(Vec3 pos, int randomSeed, std::int64_t val) {
    if (val == 0 || !parentItem) return;
    auto& own = *the<Box_MyAvater>().objMainAvaterBox;
    // The callers here pass a place already converted by ChipPosition, so the local seat is
    // converted before comparing.
    const bool mine = myPosition != Vec3() && pos == ChipPosition(myPosition);
    auto* text = the<SpawnManager>().SpawnDamageText(mine ? own.object() : *parentItem);
    if (!text) return;
    text->object().rect.position = mine ? Vec2{15, -110} : pos.xy();
    std::mt19937 chance(static_cast<std::uint32_t>(randomSeed));
    text->Intialise(val, between(chance, 0, 2));
    text->callLater(3, [text] { text->DeSpawn(); });  // also when the table is left meanwhile
}

// ---- out of the pot

void ChipsManager::RemoveChips(Vec3 newPos, std::int64_t origValue, bool bFinished, bool bProcessedChips,
                               bool bInstant) {
    const auto to = ChipPosition(newPos);
    const bool all = origValue == -1;
    if (!bFinished)  // chips that only vanish go to nobody
        CreateMoneyText(to, client().randomInt(10, 100), all ? FromCoins(GetCurrentChipValues()) : origValue);
    std::vector<Ref<Chip>> leaving;
    if (all) {
        // The list is emptied in one step, so chips that come later start a new pot.
        leaving = std::exchange(chipsList, {});
    } else {
        // A processed amount is already in coin units; converting it again would ask for a
        // thousand times too much at a gem table.
        auto counts = GetChipCounts(bProcessedChips ? origValue : ToCoins(origValue), true, false);
        for (auto kind = counts.size(); kind-- > 0;)
            for (auto& chip : chipsList)
                if (counts[kind] > 0 && chip && chip->chipType == static_cast<ChipType>(kind)) {
                    leaving.push_back(chip);
                    --counts[kind];
                }
    }
    RemoveChipBehaviour(std::move(leaving), to, bFinished, bInstant);
}

void ChipsManager::Clear() {
    stopRoutines();  // no more come
    RemoveChips({}, -1, true, false, true);
}

// Each goes by itself, also when the table is left meanwhile.
void ChipsManager::RemoveChipBehaviour(std::vector<Ref<Chip>> leaving, Vec3 newPos, bool bFinished, bool bInstant) {
    // Leaving chips are dropped from the pot at once, not when their movement ends, so a later
    // removal cannot pick them again.
    std::erase_if(chipsList, [&](auto& chip) {
        return !chip || std::ranges::any_of(leaving, [&](auto& other) { return other.get() == chip.get(); });
    });
    // When the whole pot goes, the last to arrive leave first.
    std::ranges::reverse(leaving);
    int count = 0;
    // The integer division sends chips off in threes: the first three at once, the next three
    // after 0.1 s.
    for (auto& chip : leaving)
        if (chip)
            chip->callLater(bInstant ? 0 : count++ / 3 * 0.1,
                            [=, chip = chip.get()] { bFinished ? chip->DestroyChip() : chip->MoveChip(newPos); });
}

// ---- gifts, and the bank

void ChipsManager::CreateGift(Vec3 startPos, Vec3 finalPos, const std::string& giftInfo) {
    auto* gift = parentItem ? the<SpawnManager>().SpawnIngameGiftItem(*parentItem) : nullptr;
    if (!gift) return;
    gift->object().scale = {0, 0};
    gift->object().rect.position = startPos.xy();
    gift->Intialise(giftInfo, finalPos);
}

void ChipsManager::SyncChipsWithTheBanker() {
    const auto bank = Stake::pot();
    client().log("Syncing chips : " + std::to_string(bank));
    // The comparison is made in coin units. With 12 gems in the bank and chips worth 10,000, 2000
    // are missing; they go to CreateChips as 2 gems, which it converts back. A surplus is passed
    // on as already processed.
    const auto missing = ToCoins(bank) - GetCurrentChipValues();
    if (missing > 0)
        run(CreateChips({}, client().randomInt(100, 1000), FromCoins(missing), true));
    else if (missing < 0)
        RemoveChips({}, -missing, true, true, true);
}
