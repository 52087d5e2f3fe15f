/*
 * Runs the dice in one shared Space and adds up their faces. RollDices shows the tray and throws;
 * each die then reports through the messenger to OnDiceEnded, and after the third report the
 * master hands the sum to the table. The simulation runs only while the tray is active.
 * FadeOutDices merely makes it invisible, ResetDices switches it off.
 */
#include "client/table/DiceManager.h"

#include <algorithm>

#include "client/table/PhotonDiceGameManager.h"
#include "client/ui/Messenger.h"

SCRIPT(DiceManager, Script, dices, tray)
SCRIPT(CollisionManager, Script)

void DiceManager::created() {
    space = std::make_unique<Space>(4.5f);
    // The starts at -2.2, 0 and 2.2 lie further apart than a die is wide, 1.7, so the bodies do
    // not overlap.
    float place = -2.2f;
    for (auto* die : dices) {
        die->Enter(*space, {place, 3, -3});
        place += 2.2f;
    }
}
void DiceManager::enabled() { Messenger<bool>::AddListener("DiceEnded", {this, &DiceManager::OnDiceEnded}); }

void DiceManager::eachFrame() {
    if (!tray || !tray->active()) return;
    space->run(client().delta());
    std::vector<Dice*> drawn;
    for (auto* die : dices) drawn.push_back(die);
    // The nearest one covers the others, the shadows lie below all.
    std::ranges::sort(drawn, std::greater(), [](Dice* die) { return die->Position().z; });
    // The eye stands at z -8.5, so the die with the smallest z comes last and ends in front.
    for (auto* die : drawn) {
        die->Draw();
        die->object().toFront();
    }
}

void DiceManager::RollDices(const std::vector<Vec3>& rotations) {
    // A list of another length is ignored as a whole.
    if (rotations.size() != dices.size()) return;
    tray->setActive(true);
    tray->tweenAlpha(1, 0.2f);
    diceEndedCount = 0;
    for (std::size_t i = 0; i < rotations.size(); ++i)
        if (auto* die = dices[i]) die->RollTheDice(diceCarrom, dicePlayCam, Stance::of(rotations[i]));
}

std::vector<Vec3> DiceManager::GetRotations() const {
    std::vector<Vec3> all;
    for (auto* die : dices) all.push_back(die->Rotation().angles());
    return all;
}
void DiceManager::SetRotations(const std::vector<Vec3>& rotations) {
    if (rotations.size() != dices.size()) return;
    for (std::size_t i = 0; i < rotations.size(); ++i)
        if (auto* die = dices[i]) die->Rotation(Stance::of(rotations[i]));
}

void DiceManager::FadeOutDices() {
    for (auto* die : dices) die->FadeOut();
    tray->tweenAlpha(0, 0.8f);
}
void DiceManager::ResetDices() {
    diceEndedCount = 0;
    for (auto* die : dices) die->Reset();
    tray->setActive(false);
}

void DiceManager::OnDiceEnded(bool) {
    ++diceEndedCount;
    // Summed anew at each report, with dice still rolling as 0: 4, then 4 + 6, then 4 + 6 + 1 =
    // 11.
    totalScore = 0;
    for (auto* die : dices) totalScore += die->diceFace;
    auto* table = PhotonDiceGameManager::instance();
    if (diceEndedCount > 2 && table && rooms().isMaster()) table->RollDiceEnded(totalScore);
}
