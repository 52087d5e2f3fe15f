#pragma once
#include <array>
#include <random>

#include "client/table/Chip.h"

// Money that moves is shown as chips. They are pictures only; every client scatters the same chips alike, by the seed
// that comes with them. Chips count in coin units, a gem is worth a thousand.
class ChipsManager : public Script {
public:
    static ChipsManager* instance() { return sceneSingleton<ChipsManager>(); }
    static constexpr std::int64_t GemsToCoinsRatio = 1000;

    // From a seat into the pot. Started by the caller.
    Routine CreateChips(Vec3 origPos, int randomSeed, std::int64_t origValue, bool bBanker);
    // Out of the pot to a seat; -1: all of them. `bFinished`: they shrink away where they lie.
    void RemoveChips(Vec3 newPos, std::int64_t origValue, bool bFinished, bool bProcessedChips = false,
                     bool bInstant = false);
    void Clear();  // when the table is left
    void RemoveChipBehaviour(std::vector<Ref<Chip>> leaving, Vec3 newPos, bool bFinished, bool bInstant);
    void CreateChip(Vec3 origPos, int origValue, int randomSeed);
    void CreateMoneyText(Vec3 pos, int randomSeed, std::int64_t val);
    void CreateGift(Vec3 startPos, Vec3 finalPos, const std::string& giftInfo);

    // How many chips of each kind make up an amount in coin units. `bCheckChips`: of those in the pot.
    using ChipCounts = std::array<std::int64_t, 9>;
    ChipCounts GetChipCounts(std::int64_t chipValue, bool bCheckChips, bool bBanker) const;
    std::int64_t GetCurrentChipValues() const;
    void AssignMyAvaterPosition();
    void SyncChipsWithTheBanker();

    Ref<SceneObject> parentItem, transformFinalPlace;  // transformFinalPlace: the middle of the pot
    std::vector<Ref<Chip>> chipsList;                  // the pot, in the order of arrival
    Vec3 myPosition;                                   // of the local seat; (0, 0, 0) until it is known

private:
    Vec3 ChipPosition(Vec3 seat);
    void CreateChip(Vec3 origPos, ChipType, std::mt19937& chance);
    std::int64_t ToCoins(std::int64_t amount) const;
    std::int64_t FromCoins(std::int64_t coins) const;
};
