#pragma once
#include <array>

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
    Routine RemoveChipBehaviour(std::vector<Ref<Chip>> chipsRemoveList, Vec3 newPos, bool bFinished, bool bInstant);
    void CreateChip(Vec3 origPos, int origValue, int randomSeed);
    void CreateMoneyText(Vec3 pos, int randomSeed, std::int64_t val);
    void CreateGift(Vec3 startPos, Vec3 finalPos, const std::string& giftInfo);

    void GetChipCounts(std::int64_t chipValue, std::int64_t& numChips1000, std::int64_t& numChips2000,
                       std::int64_t& numChips5000, std::int64_t& numChips10000, std::int64_t& numChips20000,
                       std::int64_t& numChips50000, std::int64_t& numChips100000, std::int64_t& numChips200000,
                       std::int64_t& numChips500000, bool bCheckChips, bool bBanker) const;
    int GetCurrentChipValues() const;
    void AssignMyAvaterPosition();
    void SyncChipsWithTheBanker();

    Ref<SceneObject> parentItem, transformFinalPlace;  // transformFinalPlace: the middle of the pot
    std::vector<Ref<Chip>> chipsList;                  // the pot, in the order of arrival
    Vec3 myPosition;                                   // of the local seat; (0, 0, 0) until it is known
};
