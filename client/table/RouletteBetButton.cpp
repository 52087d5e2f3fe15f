/*
 * Decides which numbers a betting spot covers, what it pays and which spot a tap belongs to.
 * onBetClicked first asks OnLine whether the finger is near the edge of a number's field; if so,
 * the tap passes to a spot for two or four numbers, found or made there. The spot that keeps the
 * tap settles where its chip lies before it announces itself, so listeners can read finalPos.
 */
#include "client/table/RouletteBetButton.h"

#include <algorithm>
#include <set>

#include "client/ui/Messenger.h"
#include "engine/drawing/wheel.h"
#include "engine/interface/input.h"
#include "engine/interface/placement.h"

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
            // Number 5 gives (5 - 1) % 3 = 1, which is TwoToOne_02, the column of 2, 5, 8 and so
            // on up to 35.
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

static constexpr float finger = 10;  // how far from a line a tap belongs to it: most mean the number

void RouletteBetButton::created() { Named(); }
void RouletteBetButton::Named() {
    for (auto& type : betTypes) ButtonID += type + "|";
}

RouletteBetButton* RouletteBetButton::OnLine() const {
    const auto& touches = client().input->touches();
    RouletteBetType type;
    if (touches.empty() || betTypes.size() != 1 || !parse(betTypes.front(), type)) return nullptr;
    if (type == RouletteBetType::Zero || type > RouletteBetType::ThirtySix) return nullptr;
    const Place place = placeOf(object());
    const Vec2 at = place.matrix.from(touches.front().position);
    const int index = static_cast<int>(type) - 1;  // in rows of three, from the top
    // Fields at the edge of the block have no neighbour beyond it, hence the checks on the index:
    // the left column has index % 3 == 0, the right one 2.
    const int right = at.x < finger && index % 3 > 0 ? -1 : at.x > place.box.w - finger && index % 3 < 2 ? 1 : 0;
    const int down = at.y > place.box.h - finger && index > 2 ? -1 : at.y < finger && index < 33 ? 1 : 0;
    if (!right && !down) return nullptr;

    std::vector<std::string> names;
    // The set drops repeats and sorts, so a line gets the same names from whichever side it is
    // tapped, and the comparison below finds it. Five tapped at its lower right corner has index
    // 4, right 1 and down 1: 4, 5, 7 and 8 become Five, Six, Eight and Nine.
    for (int number : std::set{index, index + right, index + 3 * down, index + right + 3 * down})
        names.emplace_back(nameOf(static_cast<RouletteBetType>(number + 1)));
    auto& row = *object().parent();
    for (auto* spot : row.parent()->below<RouletteBetButton>())
        if (spot->betTypes == names) return spot;
    auto& spot = row.parent()->addChild("line").add<RouletteBetButton>();
    spot.betTypes = std::move(names);
    // Named reads betTypes, so the names have to be in place first.
    spot.Named();
    spot.bIsZeroBet = true;
    // Half a field towards the neighbours. The height comes from the row, and y grows upwards, so
    // a step down is subtracted.
    spot.object().rect.position =
        Vec2(object().rect.position.x, row.rect.position.y) + Vec2(right * place.box.w, -down * place.box.h) * .5f;
    return &spot;
}

void RouletteBetButton::onBetClicked() {
    if (auto* line = OnLine()) return line->onBetClicked();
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

// The covered numbers share 36 stakes: 10 on a single number brings 360, on a corner of four 90,
// on a dozen 30. Fractions are dropped, and a spot that covers nothing pays 0 instead of dividing
// by it.
std::int64_t RouletteBetButton::Payout(std::int64_t stake) const { return Count() ? 36 * stake / Count() : 0; }
