#pragma once
#include <string>
#include <string_view>

// The properties of a room and of its people that the services read, too, or that others than the master may write.
// The clients' typed keys are made from these, in client/rooms/PhotonEnums.h.
namespace key {

inline constexpr std::string_view GameType = "game_type", BetType = "bet_type", Environment = "environment",
                                  Slots = "slots", Pausetable = "pause_table", Debts = "debts",
                                  BankMoney = "bank_money", Purse = "purse", MoneyRaisedPlayer = "money_raised_player",
                                  CurCardIndex = "cur_card_index", LastDecidingPlayer = "last_deciding_player",
                                  IsDistributingCards = "is_distributing_cards", CurDealer = "cur_dealer";
// Of a participant:
inline constexpr std::string_view CurBetMoney = "cur_bet_money", WonMoney = "won_money", WonNumber = "won_number",
                                  SlotIndex = "slot_index";

// What somebody's payments have added to the pot, until it has been given away.
inline std::string paidBy(const std::string& account) { return "paid_" + account; }
// What a hand against the dealer has come to, as the master or the dealer settles it: the stake with what it has won, 0
// when it is lost, or less than 0, what a higher hand costs beyond the stake.
inline constexpr std::string_view Hand = "hand_";
inline std::string handOf(const std::string& account) { return std::string(Hand) + account; }

}  // namespace key
