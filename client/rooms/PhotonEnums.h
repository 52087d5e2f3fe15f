/*
 * Fixes the texts by which clients name the properties of a room and of its players, the remote
 * calls and some of the values. A KeyOf ties a text to the type of its value: assigning to it
 * inside braces makes an entry for rooms().create() or rooms().write(), and calling it with a room
 * reads the value back. Plain const char* entries carry no type. Room keys and player keys apply
 * to separate sets of properties, so the two may share a text, but two keys of one struct must
 * not.
 */
#pragma once
#include "client/rooms/PhotonUtility.h"
#include "online/rooms/keys.h"

// The vocabulary of a table's room. Every client has to use exactly these texts. Each key knows the kind of its value;
// "json" is a text that holds an object keyed by user id; those without a kind are reserved. Who else than the master
// may write one stands in online/rooms/rights.cpp, and who may make a remote call in client/rooms/callers.cpp.
namespace PhotonEnums {

// Used as RoomKey. JoinRoomsMenu writes some of these when it makes a room, and the rows and lists
// of rooms read them back, so a client with a changed text no longer finds what the others wrote.
struct Room {
    static constexpr KeyOf<std::string> GameRoundID{"game_round_id"};
    static constexpr KeyOf<std::string> GameRoomID{"game_room_id"};
    static constexpr KeyOf<std::string> Locale{"locale"};
    // Being a double, it cannot tell 1.1 from 1.10: both are the same number.
    static constexpr KeyOf<double> VersionCode{"version_code"};
    // The text comes from online/rooms/keys.h, as with the other entries made from key::, so a
    // change there reaches all who include that header. JoinRoomsMenu stores the game's name here
    // and lists a room only if PhotonUtility::GetGameType() gives the chosen game for it.
    static constexpr KeyOf<std::string> GameType{key::GameType};
    static constexpr KeyOf<std::string> Environment{key::Environment};
    // Can be named, but has no type to take a value by. JoinRoomsMenu passes it to
    // rooms().create() in the list of names, where typed and untyped keys stand side by side.
    static constexpr const char* Difficulty = "difficulty";
    static constexpr KeyOf<bool> GameStarted{"game_started"};
    static constexpr KeyOf<bool> RoundCompleted{"round_completed"};
    static constexpr KeyOf<bool> RoundAwaited{"round_awaited"};   // the last one is over, or a countdown has begun
    // A std::vector<bool> hands out its entries by value or proxy, so a loop with auto& over it
    // does not compile; use plain auto or an index.
    static constexpr KeyOf<std::vector<bool>> Slots{key::Slots};  // one for each seat
    static constexpr KeyOf<std::int32_t> WinnerCount{"winner_count"};
    static constexpr KeyOf<std::string> BetType{key::BetType};
    // Has 32 bits, hence the cast to std::int32_t in JoinRoomsMenu. The bets to choose from there
    // run from 20 to 1000; FriendRoomSelectionButton reads the value back and makes it the bet of
    // whoever joins.
    static constexpr KeyOf<std::int32_t> MinimumBet{"minimum_bet"};
    // To the compiler this is any text; that it parses as an object is up to the writer.
    // BankerDebts, RoundDebts and Debts are three separate entries, so a write to one does not
    // change the others.
    static constexpr KeyOf<std::string> BankerDebts{"banker_debts"};  // json
    static constexpr KeyOf<std::int32_t> MaxBankMoney{"max_bank_money"};
    // Has 64 bits, so a bank of 3,000,000,000 fits. MaxBankMoney before it has 32 and ends at
    // 2,147,483,647.
    static constexpr KeyOf<std::int64_t> BankMoney{key::BankMoney};
    static constexpr KeyOf<std::int64_t> Purse{key::Purse};  // what the house holds of it; the service's word
    static constexpr KeyOf<std::int64_t> RoundMoney{"round_money"};
    static constexpr KeyOf<std::int64_t> CurBetAmount{"cur_bet_amount"};
    static constexpr KeyOf<bool> MoneyRaised{"money_raised"};
    static constexpr KeyOf<std::string> MoneyRaisedPlayer{key::MoneyRaisedPlayer};
    static constexpr KeyOf<std::string> FirstCallPlayer{"first_call_player"};
    static constexpr KeyOf<std::string> LastDecidingPlayer{key::LastDecidingPlayer};
    static constexpr KeyOf<std::string> Pausetable{key::Pausetable};  // json
    static constexpr KeyOf<std::string> RoundDebts{"round_debts"};    // json
    static constexpr KeyOf<std::string> AIPlayer{"ai_player"};        // json
    static constexpr KeyOf<std::string> Debts{key::Debts};            // json
    static constexpr KeyOf<std::int32_t> CurCardIndex{key::CurCardIndex};
    static constexpr KeyOf<std::int32_t> BankerCardIndex{"banker_card_index"};
    static constexpr KeyOf<std::string> FirstTimeCards{"first_time_cards"};  // json
    static constexpr KeyOf<std::string> Cards{"cards"};
    // JoinRoomsMenu lists a room only if this is not empty, and looks no further at what it holds.
    static constexpr KeyOf<std::string> Password{"password"};  // empty, or that there is one; the service keeps it
    // A value among the keys: it is assigned to Password and is not the name of a property.
    static constexpr const char* HasPassword = "yes";          // what stands there then
    static constexpr const char* DisconnectedPlayers = "disconnected_players";
    static constexpr KeyOf<std::string> MasterClientID{"master_client_id"};
    static constexpr const char* PlayerIDs = "player_ids";
    // This and CardPoints are bare names here, while the player's keys with the same texts carry a
    // type.
    static constexpr const char* CardTypes = "card_types";
    static constexpr const char* CardPoints = "card_points";
    static constexpr const char* BetMoneys = "bet_moneys";
    static constexpr KeyOf<bool> CanJoinRoom{"can_join_room"};
    static constexpr const char* CanPlaceBet = "can_place_bet";
    static constexpr const char* PlacingBet = "placing_bet";
    static constexpr KeyOf<bool> IsRoomClosed{"is_room_closed"};
    static constexpr const char* MyTestingString = "my_testing_string";
    static constexpr const char* AvaterAssignRequests = "avater_assign_requests";
    // If it is not empty, FriendRoomSelectionButton loads the picture of its row by this id.
    static constexpr KeyOf<std::string> FBID{"fb_id"};
    static constexpr KeyOf<bool> IsDistributingCards{key::IsDistributingCards};
    static constexpr const char* CurDistributingRound = "cur_distributing_round";
    static constexpr KeyOf<std::vector<std::int32_t>> Indexes{"indexes"};
    static constexpr KeyOf<std::int32_t> CurRoundIndex{"cur_round_index"};
    static constexpr KeyOf<std::int32_t> CurPlayerIndex{"cur_player_index"};
    static constexpr const char* CurSlotIndex = "cur_slot_index";
    static constexpr const char* PlayerWithMaxAmount = "player_with_max_amount";
    static constexpr const char* PlayerWithMinAmount = "player_with_min_amount";
    static constexpr const char* MaxAmountVal = "max_amount_val";
    static constexpr const char* MinAmountVal = "min_amount_val";
    static constexpr KeyOf<bool> WarningStarted{"warning_started"};
    static constexpr KeyOf<std::int32_t> WarningCount{"warning_count"};
    static constexpr KeyOf<std::int32_t> NumBets{"num_bets"};
    static constexpr KeyOf<std::string> CurDealer{key::CurDealer};
    // A text, while CurPlayerIndex is a number. They are separate entries, and a write to one does
    // not bring the other up to date.
    static constexpr KeyOf<std::string> CurPlayer{"cur_player"};
};

// Used as PlayerKey, which keeps it apart from the Player that a RoomListener is given. A write
// names the player whose values it changes, as Box_Ready does with rooms().me().
struct Player {
    static constexpr KeyOf<std::string> ContentURL{"content_url"};
    static constexpr KeyOf<std::int32_t> AvaterVersion{"avater_version"};
    static constexpr KeyOf<std::string> HouseURL{"house_url"};
    static constexpr KeyOf<std::string> CarURL{"car_url"};
    static constexpr KeyOf<std::string> BadgeURL{"badge_url"};
    static constexpr KeyOf<std::string> Name{"name"};
    static constexpr KeyOf<bool> VIP{"vip"};
    // Holds a text, not a flag like VIP before it. The room has an entry of its own in
    // Room::CurDealer.
    static constexpr KeyOf<std::string> Dealer{"dealer"};
    // Has 32 bits, while Money and the bets have 64: an amount taken from those fits only up to
    // 2,147,483,647.
    static constexpr KeyOf<std::int32_t> Debt{"debt"};
    static constexpr const char* CurDebt = "cur_debt";
    static constexpr KeyOf<bool> HasAI{"has_ai"};
    // Box_Ready writes four flags in one call: Active, JoinedGame and NextRoundIn become true,
    // Finished becomes false. Whoever changes what these flags mean has to look there too.
    static constexpr KeyOf<bool> Active{"active"};
    static constexpr KeyOf<bool> CheckedIn{"checked_in"};
    // Box_Ready does not write this one, in spite of its name.
    static constexpr KeyOf<bool> Ready{"ready"};
    static constexpr KeyOf<bool> JoinedGame{"joined_game"};
    static constexpr KeyOf<bool> NextRoundIn{"next_round_in"};
    static constexpr KeyOf<bool> Folded{"folded"};
    static constexpr KeyOf<bool> Finished{"finished"};
    static constexpr KeyOf<std::int32_t> SlotIndex{key::SlotIndex};
    static constexpr KeyOf<std::int32_t> LevelIndex{"level_index"};
    static constexpr KeyOf<std::int64_t> Money{"money"};
    static constexpr KeyOf<std::int32_t> Scores{"scores"};
    static constexpr KeyOf<std::int32_t> EstimatedScores{"estimated_scores"};
    static constexpr KeyOf<std::string> HandValue{"hand_value"};
    static constexpr const char* TempScores = "temp_scores";
    static constexpr KeyOf<std::int32_t> NumCards{"num_cards"};
    static constexpr KeyOf<std::int32_t> Multiple{"multiple"};
    static constexpr KeyOf<std::int64_t> TotalBetMoney{"total_bet_money"};
    // Bets are kept in 64 bits, and so must be any sum of them: three of 1,000,000,000 make
    // 3,000,000,000, which 32 bits cannot hold.
    static constexpr KeyOf<std::int64_t> CurBetMoney{key::CurBetMoney};
    static constexpr KeyOf<std::int64_t> WonMoney{key::WonMoney};   // until he has taken it
    // A text despite its name, so it is compared as one: "7" and "07" differ.
    static constexpr KeyOf<std::string> WonNumber{key::WonNumber};  // of the payment
    static constexpr KeyOf<std::string> PictureURL{"picture_url"};
    // The text is "fb_id", the same as that of Room::FBID; this one belongs to a player, the other
    // to the room.
    static constexpr KeyOf<std::string> FacebookID{"fb_id"};
    static constexpr KeyOf<std::string> ProfileIconURL{"profile_icon_url"};
    static constexpr KeyOf<std::string> UserID{"user_id"};
    static constexpr KeyOf<std::string> Role{"role"};
    static constexpr KeyOf<std::string> PlayerID{"player_id"};
    static constexpr KeyOf<std::string> Cards{"cards"};
    static constexpr KeyOf<std::string> CardTypes{"card_types"};
    static constexpr KeyOf<std::string> CardPoints{"card_points"};
    static constexpr KeyOf<std::int32_t> HighestRanks{"highest_ranks"};
    static constexpr const char* HighCardPoints01 = "high_card_points_01";
    static constexpr const char* HighCardPoints02 = "high_card_points_02";
    static constexpr const char* AutoDecide = "auto_decide";
    // The two point types are separate entries and not a list, so code that handles both has to
    // name each.
    static constexpr KeyOf<std::string> PointType01{"point_type_01"};
    static constexpr KeyOf<std::string> PointType02{"point_type_02"};
};

// Remote calls, sent by method where one receives them: see send() of the room client.
struct RPC {
    // Each text is the exact name of its constant. As all are plain const char*, the compiler
    // accepts one in place of another, and a mix-up shows only when the game runs.
    static constexpr const char* StartCardDecisionRPC = "StartCardDecisionRPC";
    static constexpr const char* PlayerCheckedInRPC = "PlayerCheckedInRPC";
    static constexpr const char* SkipPlayerRPC = "SkipPlayerRPC";
    static constexpr const char* KickPlayerRPC = "KickPlayerRPC";
    static constexpr const char* CreditsUpdateRPC = "CreditsUpdateRPC";
    static constexpr const char* AddBankMoneyRPC = "AddBankMoneyRPC";
    static constexpr const char* CloseRoomRPC = "CloseRoomRPC";
    static constexpr const char* SendMessageRPC = "SendMessageRPC";
    static constexpr const char* ResetIdleTimeRPC = "ResetIdleTimeRPC";
    static constexpr const char* RequestToJoinRPC = "RequestToJoinRPC";
    static constexpr const char* RespondRequestToJoinRPC = "RespondRequestToJoinRPC";
    static constexpr const char* RequestPlayerInfoRPC = "RequestPlayerInfoRPC";
    static constexpr const char* RequestAssignAvaterRPC = "RequestAssignAvaterRPC";
    static constexpr const char* UpdatePlayerInfoRPC = "UpdatePlayerInfoRPC";
    // Differs from RequestAssignAvaterRPC and AvaterAssignedRPC, which are calls of their own. The
    // spelling "Avater" is part of the text that clients exchange, so it can only be changed for
    // all of them at once.
    static constexpr const char* AssignAvaterRPC = "AssignAvaterRPC";
    static constexpr const char* AvaterAssignedRPC = "AvaterAssignedRPC";
    static constexpr const char* UpdateBankMoneyRPC = "UpdateBankMoneyRPC";
    static constexpr const char* AcceptBetRPC = "AcceptBetRPC";
    static constexpr const char* ResetMoneyPaidRPC = "ResetMoneyPaidRPC";
    static constexpr const char* PrepareRoundRPC = "PrepareRoundRPC";
    static constexpr const char* ShowConnectedBoxRPC = "ShowConnectedBoxRPC";
    static constexpr const char* ShowDisconnectedBoxRPC = "ShowDisconnectedBoxRPC";
    static constexpr const char* ShowChangedMasterClientRPC = "ShowChangedMasterClientRPC";
    static constexpr const char* CalculateWinningMoneyRPC = "CalculateWinningMoneyRPC";
    static constexpr const char* ShowWonLostRPC = "ShowWonLostRPC";
    static constexpr const char* DivideWinningMoneyRPC = "DivideWinningMoneyRPC";
    static constexpr const char* RemoveAvaterFromSlotRPC = "RemoveAvaterFromSlotRPC";
    static constexpr const char* ShowEmojiRPC = "ShowEmojiRPC";
    static constexpr const char* SendGiftRPC = "SendGiftRPC";
    static constexpr const char* SendGiftToEveryoneRPC = "SendGiftToEveryoneRPC";
    static constexpr const char* RecalculateDebtsRPC = "RecalculateDebtsRPC";
    static constexpr const char* SyncPlayerCreditsRPC = "SyncPlayerCreditsRPC";
    static constexpr const char* GameStartedRPC = "GameStartedRPC";
    static constexpr const char* GameStartedNewRPC = "GameStartedNewRPC";
    static constexpr const char* RestartGameRoundRPC = "RestartGameRoundRPC";
    static constexpr const char* GoToNextPlayerTurnRPC = "GoToNextPlayerTurnRPC";
    static constexpr const char* GameRoundFinishedRPC = "GameRoundFinishedRPC";
    static constexpr const char* GameRoundFinishedEarlyRPC = "GameRoundFinishedEarlyRPC";
    static constexpr const char* CardScoresReceivedRPC = "CardScoresReceivedRPC";
    static constexpr const char* ResetPlaceholderCardsRPC = "ResetPlaceholderCardsRPC";
    static constexpr const char* RollDiceRPC = "RollDiceRPC";
    static constexpr const char* RollDiceEndedRPC = "RollDiceEndedRPC";
    static constexpr const char* CardsShuffledRPC = "CardsShuffledRPC";
    static constexpr const char* CardReceivedRPC = "CardReceivedRPC";
    static constexpr const char* CallEarlyRPC = "CallEarlyRPC";
    static constexpr const char* CardDrawRPC = "CardDrawRPC";
    static constexpr const char* BankerCardReceivedRPC = "BankerCardReceivedRPC";
    static constexpr const char* ShowCardPointsRPC = "ShowCardPointsRPC";
    static constexpr const char* HideCardPointsRPC = "HideCardPointsRPC";
    static constexpr const char* ShowAllCardPointsRPC = "ShowAllCardPointsRPC";
    static constexpr const char* ShowPlayersCardPointsRPC = "ShowPlayersCardPointsRPC";
    // Differs from the call before it by a single "s"; both compile in either place.
    static constexpr const char* ShowPlayerCardPointsRPC = "ShowPlayerCardPointsRPC";
    static constexpr const char* ShowBankerCardPointsRPC = "ShowBankerCardPointsRPC";
    static constexpr const char* StartNextRoundRPC = "StartNextRoundRPC";
    static constexpr const char* TamrelRaiseFoldRPC = "TamrelRaiseFoldRPC";
    static constexpr const char* GoToNextDecisionRPC = "GoToNextDecisionRPC";
    static constexpr const char* StartBetTimerRPC = "StartBetTimerRPC";
    static constexpr const char* StartTimerRPC = "StartTimerRPC";
    static constexpr const char* StopTimerRPC = "StopTimerRPC";
    static constexpr const char* PlaceBetRPC = "PlaceBetRPC";
    static constexpr const char* CheckFirstCardsRPC = "CheckFirstCardsRPC";
    static constexpr const char* AddChipsFromPlayerRPC = "AddChipsFromPlayerRPC";
    static constexpr const char* AddChipsRPC = "AddChipsRPC";
    static constexpr const char* RemoveChipsRPC = "RemoveChipsRPC";
    static constexpr const char* ShowCardBetRPC = "ShowCardBetRPC";
    static constexpr const char* ShowCardDecisionRPC = "ShowCardDecisionRPC";
    static constexpr const char* CalculateScoresRPC = "CalculateScoresRPC";
    static constexpr const char* WarningStartedRPC = "WarningStartedRPC";
    static constexpr const char* ChangeDealerRPC = "ChangeDealerRPC";
    // One of three calls about the bank, with AddBankMoneyRPC and UpdateBankMoneyRPC. This is the
    // name of a call; the amount has its own key in RoomKey::BankMoney.
    static constexpr const char* RefreshBankMoneyRPC = "RefreshBankMoneyRPC";
    static constexpr const char* RefreshCreditsRPC = "RefreshCreditsRPC";
    static constexpr const char* UpdateScoresRPC = "UpdateScoresRPC";
    static constexpr const char* BetPlacedRPC = "BetPlacedRPC";
    static constexpr const char* DrawCardRPC = "DrawCardRPC";
    static constexpr const char* CheckRPC = "CheckRPC";
    static constexpr const char* EarlyWinnersRPC = "EarlyWinnersRPC";
    static constexpr const char* SyncCardsFirstTimeRPC = "SyncCardsFirstTimeRPC";
};

// What "game_type" holds in rooms that are made in the older browser.
struct GameType {
    // Compare these through std::string or std::string_view: == between two const char* compares
    // addresses, not letters.
    static constexpr const char* BlackJack = "blackjack";
    static constexpr const char* BuuGyee = "buu_gyee";
    static constexpr const char* DiceTraditional = "dice_traditional";
    static constexpr const char* DiceInternational = "dice_international";
    // Also the end of "shan_koe_mee", so a search for part of a text would take one game for the
    // other; compare whole texts.
    static constexpr const char* KoeMee = "koe_mee";
    static constexpr const char* ShanKoeMee = "shan_koe_mee";
    static constexpr const char* Tamrel = "tamrel";
    // Begins with the whole of "tamrel", so a test for that beginning fits both games.
    static constexpr const char* Tamrel_AllIns = "tamrel_allins";
    static constexpr const char* Roulette = "roulette";
    static constexpr const char* Slot = "slot";
    static constexpr const char* TexasPoker = "texas_poker";
};

// Plain texts without a rank: sorted as text, "advanced" comes before "easy". Code that needs them
// in order has to bring its own.
struct GameSettings {
    static constexpr const char* Easy = "easy";
    static constexpr const char* Medium = "medium";
    static constexpr const char* Hard = "hard";
    static constexpr const char* Advanced = "advanced";
    static constexpr const char* Pro = "pro";
    static constexpr const char* Extreme = "extreme";
    static constexpr const char* Insane = "insane";
};

}  // namespace PhotonEnums

using RoomKey = PhotonEnums::Room;
using PlayerKey = PhotonEnums::Player;
