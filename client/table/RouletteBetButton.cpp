#include "client/table/RouletteBetButton.h"

#include <algorithm>

#include "client/ui/Messenger.h"
#include "engine/drawing/wheel.h"

SCRIPT(RouletteBetButton, Script, ButtonID, betTypes, bIsZeroBet, btnBet, onBetClicked)

static bool covers(RouletteBetType type, int number) {
    using enum RouletteBetType;
    if (type <= ThirtySix) return number == static_cast<int>(type);
    if (number < 1) return false;
    const auto between = [=](int first, int last) { return number >= first && number <= last; };
    switch (type) {
        case OneToEighteen:
            return between(1, 18);
        case NineteenTo36:
            return between(19, 36);
        case TwoToOne_01:
        case TwoToOne_02:
        case TwoToOne_03:
            return (number - 1) % 3 == static_cast<int>(type) - static_cast<int>(TwoToOne_01);
        case OneToTwelve:
            return between(1, 12);
        case ThirteenToTwentyFour:
            return between(13, 24);
        case TwentyFiveToThirtySix:
            return between(25, 36);
        case Even:
            return number % 2 == 0;
        case Odd:
            return number % 2 == 1;
        case Red:
            return isRed(number);
        default:
            return !isRed(number);
    }
}

void RouletteBetButton::started() {
    for (auto& type : betTypes) ButtonID += type + "|";
}

void RouletteBetButton::onBetClicked() {
    finalPos = object().rect.position;
    if (!bIsZeroBet) {
        if (!betTypes.empty() && betTypes.front() == nameOf(RouletteBetType::Zero)) return;
        finalPos.y = object().parent()->rect.position.y;
    }
    Messenger<RouletteBetButton*>::Invoke("onBetClicked", this);
}

bool RouletteBetButton::Covers(int number) const {
    return std::ranges::any_of(betTypes, [=](auto& name) {
        RouletteBetType type;
        return parse(name, type) && covers(type, number);
    });
}

int RouletteBetButton::Count() const {
    int count = 0;
    for (int number = 0; number <= 36; ++number) count += Covers(number);
    return count;
}

std::int64_t RouletteBetButton::Payout(std::int64_t stake) const { return Count() ? 36 * stake / Count() : 0; }
