/*
 * Numbers the labels without gaps from None at 0 to None02 at 115, so position alone decides the
 * published value: inserting or moving a label changes what the numbers after it mean to whoever
 * reads them.
 */
#pragma once
// The labels of a Texas poker hand, weakest first. Published as a number.
#include "engine/scene/describe.h"

// clang-format off
enum class TexasPointType {
    None,
    HighCard02, HighCard03, HighCard04, HighCard05, HighCard06, HighCard07, HighCard08, HighCard09, HighCard10,
    HighCardJack, HighCardQueen, HighCardKing, HighCardAce,
    // Some groups open with a label that names no rank: OnePair is 14, OnePair02 is 15 and
    // OnePairAce is 27. Two pairs have no such label and start at 28.
    OnePair,
    OnePair02, OnePair03, OnePair04, OnePair05, OnePair06, OnePair07, OnePair08, OnePair09, OnePair10,
    OnePairJack, OnePairQueen, OnePairKing, OnePairAce,
    TwoPairs02, TwoPairs03, TwoPairs04, TwoPairs05, TwoPairs06, TwoPairs07, TwoPairs08, TwoPairs09, TwoPairs10,
    TwoPairsJack, TwoPairsQueen, TwoPairsKing, TwoPairsAce,
    ThreeKinds,
    ThreeKind02, ThreeKind03, ThreeKind04, ThreeKind05, ThreeKind06, ThreeKind07, ThreeKind08, ThreeKind09,
    // Here 11 to 13 stand where other groups have Jack, Queen and King; ThreeKind11 is 51.
    ThreeKind10, ThreeKind11, ThreeKind12, ThreeKind13, ThreeKindAce,
    Straight02, Straight03, Straight04, Straight05, Straight06, Straight07, Straight08, Straight09, Straight10,
    StraightJack, StraightQueen, StraightKing, StraightAce,
    StraightRoyal,
    // Flushes are told apart by suit instead of rank, so this group has four labels, 69 to 72.
    FlushClub, FlushDiamond, FlushHeart, FlushSpade,
    FullHouse02, FullHouse03, FullHouse04, FullHouse05, FullHouse06, FullHouse07, FullHouse08, FullHouse09,
    FullHouse10, FullHouseJack, FullHouseQueen, FullHouseKing, FullHouseAce,
    FourKinds,
    FourKind02, FourKind03, FourKind04, FourKind05, FourKind06, FourKind07, FourKind08, FourKind09, FourKind10,
    FourKindJack, FourKindQueen, FourKindKing, FourKindAce,
    StraightFlush02, StraightFlush03, StraightFlush04, StraightFlush05, StraightFlush06, StraightFlush07,
    StraightFlush08, StraightFlush09, StraightFlush10, StraightFlushJack, StraightFlushQueen, StraightFlushKing,
    StraightFlushAce,
    RoyalFlush,
    None01, None02
};
// clang-format on
