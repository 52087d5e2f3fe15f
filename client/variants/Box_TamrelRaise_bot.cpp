// How a bot plays Tamrel.
#include <algorithm>

#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/UI_Slider.h"
#include "client/variants/Box_TamrelRaise.h"
#include "client/variants/Round.h"

// Gives the hand as the number of its HandValue, which Think compares with limits such as 200.
static int handValueOf(const Player& player) {
    auto value = HandValue::HighCard;
    parseAnyCase(PlayerKey::HandValue(player), value);
    return static_cast<int>(value);
}

// Weighs the bot's hand against the best among the other active players, read from their player
// keys. The number of its cards picks the rule: 2, 3, 4 or more. steps is set only at 2 or 3
// cards; otherwise the caller's value stays.
Box_TamrelRaise::Answer Box_TamrelRaise::Think(int& steps) const {
    const auto& me = rooms().me();
    const int count = the<AvaterCardManager>().GetNumCards();
    if (count < 2) return Answer::None;

    const int scores = PlayerKey::Scores(me), hand = handValueOf(me);
    int best = scores, bestHand = hand, estimated = PlayerKey::EstimatedScores(me);
    for (auto& other : rooms().players()) {
        if (other == me || !PlayerKey::Active(other)) continue;
        estimated = std::max(estimated, PlayerKey::EstimatedScores(other));
        // Equal scores change nothing, so bestHand stays the bot's own unless somebody has more.
        if (PlayerKey::Scores(other) <= best) continue;
        best = PlayerKey::Scores(other);
        bestHand = handValueOf(other);
    }
    const auto bet = RoomKey::CurBetAmount(), stake = GlobalVariables::MinBetAmount;
    // At a stake of 100 a bet of 1500 is not dear yet, but 1501 is.
    const bool dear = bet > 15 * stake;

    if (count == 2) {
        steps = client().randomInt(15, maxSliderSteps);
        return scores < 200 ? Answer::Accept : Answer::Raise;
    }
    if (count == 3) {
        if (scores < 200) return dear && bestHand > 200 ? Answer::Fold : Answer::Accept;
        steps = client().randomInt(7, 20);
        if (bet == stake) return Answer::Raise;
        return dear && hand < bestHand ? Answer::Fold : Answer::Accept;
    }
    // best starts from the bot's own scores, so the second half means that nobody has more.
    if (bestHand != 100 && scores >= best) return Answer::Strongest;
    if (count == 4) {
        if (!dear || (hand >= 200 && bestHand <= 300)) return Answer::Accept;
        const bool ace = PlayerKey::Cards(me).find("Ace") != std::string::npos;
        return !ace || bestHand > 200 ? Answer::Fold : Answer::Accept;
    }
    if (!dear || hand >= bestHand || scores >= estimated) return Answer::Accept;
    // Accepts in roughly three of ten such cases.
    return client().randomInt(0, 100) < 31 ? Answer::Accept : Answer::Fold;
}

Routine Box_TamrelRaise::DoAIBehaviours() {
    // The bot answers by calling the handlers itself, so it needs no buttons.
    for (auto& button : {btnAccept, btnRaiseDouble, btnAllIns, btnFold}) button->SetInteractable(false);
    co_await seconds(client().randomInt(1, 3));
    // The question may have been closed during the wait; the second wait below has the same check.
    if (!bAsked) co_return;
    int steps = maxSliderSteps;
    const auto answer = Think(steps);
    if (answer == Answer::Accept) onAccept();
    if (answer == Answer::Fold) onFold();
    // Strongest goes all in only at this game; elsewhere it raises with the slider at
    // maxSliderSteps.
    if (answer == Answer::Strongest && GlobalVariables::gameType == GameType::Tamrel_AllIns) {
        onAllIns();
    } else if (answer == Answer::Strongest || answer == Answer::Raise) {
        if (answer == Answer::Strongest) steps = maxSliderSteps;
        slider->Value(static_cast<float>(steps));
        co_await seconds(2);
        if (bAsked) onRaiseDouble();
    }
}
