#pragma once

// The vocabulary of a table's room. Every client has to use exactly these texts. Behind a key stands the kind of its
// value; "json" is a text that holds an object keyed by user id; those without a kind are reserved.
namespace PhotonEnums {

struct Room {
    static constexpr const char* GameRoundID = "game_round_id";  // text
    static constexpr const char* GameRoomID = "game_room_id";    // text
    static constexpr const char* Locale = "locale";              // text
    static constexpr const char* VersionCode = "version_code";   // double
    static constexpr const char* GameType = "game_type";         // text
    static constexpr const char* Environment = "environment";    // text
    static constexpr const char* Difficulty = "difficulty";
    static constexpr const char* GameStarted = "game_started";                 // bool
    static constexpr const char* RoundCompleted = "round_completed";           // bool
    static constexpr const char* Slots = "slots";                              // bool[]: one for each seat
    static constexpr const char* WinnerCount = "winner_count";                 // int32
    static constexpr const char* BetType = "bet_type";                         // text
    static constexpr const char* MinimumBet = "minimum_bet";                   // int32
    static constexpr const char* BankerDebts = "banker_debts";                 // json
    static constexpr const char* MaxBankMoney = "max_bank_money";              // int32
    static constexpr const char* BankMoney = "bank_money";                     // int64
    static constexpr const char* RoundMoney = "round_money";                   // int64
    static constexpr const char* CurBetAmount = "cur_bet_amount";              // int64
    static constexpr const char* MoneyRaised = "money_raised";                 // bool
    static constexpr const char* MoneyRaisedPlayer = "money_raised_player";    // text
    static constexpr const char* FirstCallPlayer = "first_call_player";        // text
    static constexpr const char* LastDecidingPlayer = "last_deciding_player";  // text
    static constexpr const char* Pausetable = "pause_table";                   // json
    static constexpr const char* RoundDebts = "round_debts";                   // json
    static constexpr const char* AIPlayer = "ai_player";                       // json
    static constexpr const char* Debts = "debts";                              // json
    static constexpr const char* CurCardIndex = "cur_card_index";              // int32
    static constexpr const char* BankerCardIndex = "banker_card_index";        // int32
    static constexpr const char* FirstTimeCards = "first_time_cards";          // json
    static constexpr const char* Cards = "cards";                              // text
    static constexpr const char* Password = "password";  // text: empty, or that there is one; the service keeps it
    static constexpr const char* HasPassword = "yes";    // what stands there then
    static constexpr const char* DisconnectedPlayers = "disconnected_players";
    static constexpr const char* MasterClientID = "master_client_id";  // text
    static constexpr const char* PlayerIDs = "player_ids";
    static constexpr const char* CardTypes = "card_types";
    static constexpr const char* CardPoints = "card_points";
    static constexpr const char* BetMoneys = "bet_moneys";
    static constexpr const char* CanJoinRoom = "can_join_room";  // bool
    static constexpr const char* CanPlaceBet = "can_place_bet";
    static constexpr const char* PlacingBet = "placing_bet";
    static constexpr const char* IsRoomClosed = "is_room_closed";  // bool
    static constexpr const char* MyTestingString = "my_testing_string";
    static constexpr const char* AvaterAssignRequests = "avater_assign_requests";
    static constexpr const char* FBID = "fb_id";                                 // text
    static constexpr const char* IsDistributingCards = "is_distributing_cards";  // bool
    static constexpr const char* CurDistributingRound = "cur_distributing_round";
    static constexpr const char* Indexes = "indexes";                  // int[]
    static constexpr const char* CurRoundIndex = "cur_round_index";    // int32
    static constexpr const char* CurPlayerIndex = "cur_player_index";  // int32
    static constexpr const char* CurSlotIndex = "cur_slot_index";
    static constexpr const char* PlayerWithMaxAmount = "player_with_max_amount";
    static constexpr const char* PlayerWithMinAmount = "player_with_min_amount";
    static constexpr const char* MaxAmountVal = "max_amount_val";
    static constexpr const char* MinAmountVal = "min_amount_val";
    static constexpr const char* WarningStarted = "warning_started";  // bool
    static constexpr const char* WarningCount = "warning_count";      // int32
    static constexpr const char* NumBets = "num_bets";                // int32
    static constexpr const char* CurDealer = "cur_dealer";            // text
    static constexpr const char* CurPlayer = "cur_player";            // text
};

struct Player {
    static constexpr const char* ContentURL = "content_url";        // text
    static constexpr const char* AvaterVersion = "avater_version";  // int32
    static constexpr const char* HouseURL = "house_url";            // text
    static constexpr const char* CarURL = "car_url";                // text
    static constexpr const char* BadgeURL = "badge_url";            // text
    static constexpr const char* Name = "name";                     // text
    static constexpr const char* VIP = "vip";                       // bool
    static constexpr const char* Dealer = "dealer";                 // text
    static constexpr const char* Debt = "debt";                     // int32
    static constexpr const char* CurDebt = "cur_debt";
    static constexpr const char* HasAI = "has_ai";                      // bool
    static constexpr const char* Active = "active";                     // bool
    static constexpr const char* CheckedIn = "checked_in";              // bool
    static constexpr const char* Ready = "ready";                       // bool
    static constexpr const char* JoinedGame = "joined_game";            // bool
    static constexpr const char* NextRoundIn = "next_round_in";         // bool
    static constexpr const char* Folded = "folded";                     // bool
    static constexpr const char* Finished = "finished";                 // bool
    static constexpr const char* SlotIndex = "slot_index";              // int32
    static constexpr const char* LevelIndex = "level_index";            // int32
    static constexpr const char* Money = "money";                       // int64
    static constexpr const char* Scores = "scores";                     // int32
    static constexpr const char* EstimatedScores = "estimated_scores";  // int32
    static constexpr const char* HandValue = "hand_value";              // text
    static constexpr const char* TempScores = "temp_scores";
    static constexpr const char* NumCards = "num_cards";               // int32
    static constexpr const char* Multiple = "multiple";                // int32
    static constexpr const char* TotalBetMoney = "total_bet_money";    // int64
    static constexpr const char* CurBetMoney = "cur_bet_money";        // int64
    static constexpr const char* PaidMoney = "paid_money";             // int64: into pots, since he sat down
    static constexpr const char* WonMoney = "won_money";               // int64: until he has taken it
    static constexpr const char* PictureURL = "picture_url";           // text
    static constexpr const char* FacebookID = "fb_id";                 // text
    static constexpr const char* ProfileIconURL = "profile_icon_url";  // text
    static constexpr const char* UserID = "user_id";                   // text
    static constexpr const char* Role = "role";                        // text
    static constexpr const char* PlayerID = "player_id";               // text
    static constexpr const char* Cards = "cards";                      // text
    static constexpr const char* CardTypes = "card_types";             // text
    static constexpr const char* CardPoints = "card_points";           // text
    static constexpr const char* HighestRanks = "highest_ranks";       // int32
    static constexpr const char* HighCardPoints01 = "high_card_points_01";
    static constexpr const char* HighCardPoints02 = "high_card_points_02";
    static constexpr const char* AutoDecide = "auto_decide";
    static constexpr const char* PointType01 = "point_type_01";  // text
    static constexpr const char* PointType02 = "point_type_02";  // text
};

// Remote calls, sent by method where one receives them: see send() of the room client.
struct RPC {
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
    static constexpr const char* BlackJack = "blackjack";
    static constexpr const char* BuuGyee = "buu_gyee";
    static constexpr const char* DiceTraditional = "dice_traditional";
    static constexpr const char* DiceInternational = "dice_international";
    static constexpr const char* KoeMee = "koe_mee";
    static constexpr const char* ShanKoeMee = "shan_koe_mee";
    static constexpr const char* Tamrel = "tamrel";
    static constexpr const char* Tamrel_AllIns = "tamrel_allins";
    static constexpr const char* Roulette = "roulette";
    static constexpr const char* Slot = "slot";
    static constexpr const char* TexasPoker = "texas_poker";
};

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
