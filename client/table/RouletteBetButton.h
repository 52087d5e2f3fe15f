#pragma once
#include "client/ui/UI_Button.h"

// What one can bet on. The numbers come first, each at its own place.
enum class RouletteBetType {
    Zero,
    One,
    Two,
    Three,
    Four,
    Five,
    Six,
    Seven,
    Eight,
    Nine,
    Ten,
    Eleven,
    Twelve,
    Thirteen,
    Fourteen,
    Fifteen,
    Sixteen,
    Seventeen,
    Eighteen,
    Nineteen,
    Twenty,
    TwentyOne,
    TwentyTwo,
    TwentyThree,
    TwentyFour,
    TwentyFive,
    TwentySix,
    TwentySeven,
    TwentyEight,
    TwentyNine,
    Thirty,
    ThirtyOne,
    ThirtyTwo,
    ThirtyThree,
    ThirtyFour,
    ThirtyFive,
    ThirtySix,
    OneToEighteen,
    NineteenTo36,
    TwoToOne_01,
    TwoToOne_02,
    TwoToOne_03,
    OneToTwelve,
    ThirteenToTwentyFour,
    TwentyFiveToThirtySix,
    Even,
    Red,
    Black,
    Odd,
};
NAMES(RouletteBetType, Zero, One, Two, Three, Four, Five, Six, Seven, Eight, Nine, Ten, Eleven, Twelve, Thirteen,
      Fourteen, Fifteen, Sixteen, Seventeen, Eighteen, Nineteen, Twenty, TwentyOne, TwentyTwo, TwentyThree, TwentyFour,
      TwentyFive, TwentySix, TwentySeven, TwentyEight, TwentyNine, Thirty, ThirtyOne, ThirtyTwo, ThirtyThree,
      ThirtyFour, ThirtyFive, ThirtySix, OneToEighteen, NineteenTo36, TwoToOne_01, TwoToOne_02, TwoToOne_03,
      OneToTwelve, ThirteenToTwentyFour, TwentyFiveToThirtySix, Even, Red, Black, Odd)

// A spot of the betting layout. It takes one chip, for all the numbers that it covers. A tap near a line between
// numbers goes to a spot on that line, or on the corner of four, which is made when it is first wanted.
class RouletteBetButton : public Script {
public:
    void created() override;
    void onBetClicked();  // announces itself as "onBetClicked"

    bool Covers(int number) const;
    int Count() const;                              // how many numbers it covers
    std::int64_t Payout(std::int64_t stake) const;  // when one of them comes, the stake included

    std::string ButtonID;               // the names of its targets, each with a bar behind it
    std::vector<std::string> betTypes;  // of RouletteBetType
    bool bIsZeroBet = false;            // it lies in no row: its own height counts
    Ref<UI_Button> btnBet;
    Vec2 finalPos;  // where its chip lies

private:
    RouletteBetButton* OnLine() const;  // where the finger is; null: nowhere near one
    void Named();
};
