/*
 * Defines the suits, values and kinds of card as enums whose numbers are used in arithmetic and
 * casts elsewhere. The order of the members therefore matters as much as their names: CardBrief
 * divides a kind by 13, and converts between CardType and Suit and between CardPoints and Rank by
 * number.
 */
#pragma once
// The words of the card games. Cards travel between the clients as member names of CardInfoType, so none may change.
#include "engine/scene/describe.h"

// The first four match Suit one for one and also serve as offsets into the flush labels; None has
// no counterpart in Suit.
enum class CardType { Club, Diamond, Heart, Spade, None };
NAMES(CardType, Club, Diamond, Heart, Spade, None)

enum class Suit { Clubs, Diamonds, Hearts, Spades };

// A value is its position plus one: Ace 0 counts 1, King 12 counts 13.
enum class CardPoints { Ace, Two, Three, Four, Five, Six, Seven, Eight, Nine, Ten, Jack, Queen, King, None };
// Joined to a CardType name by an underscore, these spell the members of CardInfoType, as in
// Heart_Ace.
NAMES(CardPoints, Ace, Two, Three, Four, Five, Six, Seven, Eight, Nine, Ten, Jack, Queen, King, None)

enum class Rank { Two = 2, Three, Four, Five, Six, Seven, Eight, Nine, Ten, Jack, Queen, King, Ace, Max };

// 13 x suit + rank - 2: the Ace comes last in its suit.
// clang-format off
enum class CardInfoType {
    // Clubs take 0 to 12. Diamond_Ten, for example, is 13 x 1 + 10 - 2 = 21.
    Club_Two, Club_Three, Club_Four, Club_Five, Club_Six, Club_Seven, Club_Eight,
    Club_Nine, Club_Ten, Club_Jack, Club_Queen, Club_King, Club_Ace,
    Diamond_Two, Diamond_Three, Diamond_Four, Diamond_Five, Diamond_Six, Diamond_Seven, Diamond_Eight,
    Diamond_Nine, Diamond_Ten, Diamond_Jack, Diamond_Queen, Diamond_King, Diamond_Ace,
    Heart_Two, Heart_Three, Heart_Four, Heart_Five, Heart_Six, Heart_Seven, Heart_Eight,
    Heart_Nine, Heart_Ten, Heart_Jack, Heart_Queen, Heart_King, Heart_Ace,
    // Spades take 39 to 51, which makes Max 52, the bound that CardBrief tests before it divides.
    Spade_Two, Spade_Three, Spade_Four, Spade_Five, Spade_Six, Spade_Seven, Spade_Eight,
    Spade_Nine, Spade_Ten, Spade_Jack, Spade_Queen, Spade_King, Spade_Ace,
    Max
};
// This list has to stay in step with the enum above.
NAMES(CardInfoType,
    Club_Two, Club_Three, Club_Four, Club_Five, Club_Six, Club_Seven, Club_Eight,
    Club_Nine, Club_Ten, Club_Jack, Club_Queen, Club_King, Club_Ace,
    Diamond_Two, Diamond_Three, Diamond_Four, Diamond_Five, Diamond_Six, Diamond_Seven, Diamond_Eight,
    Diamond_Nine, Diamond_Ten, Diamond_Jack, Diamond_Queen, Diamond_King, Diamond_Ace,
    Heart_Two, Heart_Three, Heart_Four, Heart_Five, Heart_Six, Heart_Seven, Heart_Eight,
    Heart_Nine, Heart_Ten, Heart_Jack, Heart_Queen, Heart_King, Heart_Ace,
    Spade_Two, Spade_Three, Spade_Four, Spade_Five, Spade_Six, Spade_Seven, Spade_Eight,
    Spade_Nine, Spade_Ten, Spade_Jack, Spade_Queen, Spade_King, Spade_Ace)
// clang-format on
