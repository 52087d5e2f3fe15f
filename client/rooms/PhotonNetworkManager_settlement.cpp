/*
 * Shares out the pots of a table and settles single hands against a banker, both in the room's
 * properties and in the players' accounts. For a pot, the master splits it into parts, empties it,
 * gives back unmatched stakes and awards the winners; a winner who is present asks for the credit
 * from his own client, and one who has gone is credited by the master. For a banker game, the
 * result goes into the room, and the bank takes the loss or pays the gain, noting what it cannot
 * pay as a debt. Answers about the own balance pass through callbackRefreshPlayerInfo, which
 * copies it into the room.
 */
#include <algorithm>
#include <cmath>
#include <limits>

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/PlayerProfile.h"
#include "client/core/Request.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/rooms/Stake.h"
#include "client/table/AvaterManager.h"

// A missing account, or a value that is not a number, counts as no debt, so callers can calculate
// with the result at once.
static std::int64_t debtOf(const Json& debts, const std::string& userID) {
    auto found = debts.find(userID);
    return found != debts.end() && found->is_number() ? found->get<std::int64_t>() : 0;
}
// A negative CurBetMoney counts as zero, which keeps the sums in SettleHand from changing their
// sign.
static std::int64_t stakeOf(const Player& player) { return std::max<std::int64_t>(PlayerKey::CurBetMoney(player), 0); }

// ---- the showdown: the master shares out the pot, every winner credits himself

// What each account has paid into this pot, also when its player has gone: it stands beside the pot in the room.
static std::map<std::string, std::int64_t> stakesInPot() {
    std::map<std::string, std::int64_t> stakes;
    const auto prefix = key::paidBy("");
    // Only 64-bit integers under the prefix count, and the rest of the key is the account. Entries
    // of 100 for "a" and 40 for "b" give {a: 100, b: 40}.
    for (auto& [key, value] : rooms().properties())
        if (const auto* stake = std::get_if<std::int64_t>(&value); stake && key.starts_with(prefix))
            stakes[key.substr(prefix.size())] = *stake;
    return stakes;
}

// Players with a hand come first, in the order of hands, so parts[0] belongs to the first hand
// whose player is found; PayParts and AwardPot build on that. Accounts that paid but show no hand
// follow. Parts and bets grow together, so that shares[i] belongs to parts[i].
std::vector<PhotonNetworkManager::Part> PhotonNetworkManager::PartsOfPot(const std::vector<PokerHandComparer>& hands) {
    std::vector<Part> parts;
    std::vector<PotBet> bets;
    auto stakes = stakesInPot();
    // A bet points into hands and does not copy, so the caller's vector must stay as it is until
    // sharesOf has returned.
    const auto add = [&](const Player& player, std::int64_t stake, const PokerHandComparer* hand) {
        parts.push_back({player, stake});
        bets.push_back({stake, hand});
    };
    // A player still in the room goes before his record among the leavers. An account found in
    // neither place gives null.
    const auto whose = [&](const std::string& account) {
        const auto player = GetPhotonPlayerFromUserID(account);
        const auto gone = std::ranges::find(leavers, account, &RoomPlayer::userId);
        return player || gone == leavers.end() ? player : *gone;
    };
    for (auto& hand : hands)
        if (const auto player = whose(hand.userID)) {
            add(player, stakes[hand.userID], &hand);
            // Taken out, or the loop below would count this stake a second time. The stake of a
            // hand whose player is not found stays in the map and joins there without a hand.
            stakes.erase(hand.userID);
        }
    // With nobody to win, the callers get an empty list and leave the pot untouched.
    if (parts.empty()) return {};
    for (auto& [account, stake] : stakes) add(whose(account), stake, nullptr);
    const auto shares = sharesOf(Stake::pot(), bets);
    for (std::size_t i = 0; i < parts.size(); ++i) {
        parts[i].won = shares[i].won;
        parts[i].unmatched = shares[i].unmatched;
    }
    return parts;
}

std::int64_t PhotonNetworkManager::OwnResult(const std::vector<Part>& parts, bool bCommission) {
    const auto mine = std::ranges::find(parts, rooms().me(), &Part::whose);
    if (mine == parts.end()) return 0;
    // Commission touches only the winnings, not the unmatched part that comes back. A stake of 100
    // with 250 won and 20 unmatched gives 250 + 20 - 100 = 170 before commission.
    return (bCommission ? WithoutCommission(mine->won) : mine->won) + mine->unmatched - mine->stake;
}

// What the winner has of it stays in the room for those who show it.
void PhotonNetworkManager::EmptyPot(std::int64_t won) {
    rooms().write({RoomKey::RoundMoney = won, RoomKey::BankMoney = 0});
    UpdateBankMoney();
}

// Whoever is not known here any more gets it from the house, before the next pot.
void PhotonNetworkManager::GiveBackUnmatched(const std::vector<Part>& parts) {
    // The player is null for an account that PartsOfPot could match to nobody, so he is tested
    // before PayUnmatched uses him.
    for (auto& part : parts)
        if (part.whose && part.unmatched > 0) PayUnmatched(part);
}

// The round and what is paid are one number, so that a master who takes over in the middle pays nobody again.
void PhotonNetworkManager::PayUnmatched(const Part& part) {
    // The player may leave and the view may go before the answer comes, so both are tested then.
    // The player and whether he won are copied now, as the part need not live that long.
    const auto paid = [this, player = part.whose, bWins = part.won > 0](const WebRequest& reply) {
        if (!player->present || reply.responseCode != 200 || !view) return;
        if (bWins) return run(SendSyncPlayerCreditsRPC(player));  // after his winnings: each flies once
        send<&PhotonNetworkManager::SyncPlayerCreditsRPC>(*view, player);
    };
    const Reasons why{rooms().name(), "unmatched", "", RoomKey::GameRoomID() + " unmatched"};
    PlayerUtility::AddCreditsForPlayer(PhotonUtility::GetPlayerID(part.whose), part.unmatched, why,
                                       answerTo(this, paid));
}

// The list must not be empty, since its first part is read at once. The pot is emptied before the
// first payment goes out.
void PhotonNetworkManager::PayParts(const std::vector<Part>& parts) {
    EmptyPot(parts[0].won);
    GiveBackUnmatched(parts);
    // A single winner may clear the last chips too. Among several, each takes only his own sum, so
    // that the chips of the others stay on the table.
    const bool bOne = std::ranges::count_if(parts, [](auto& part) { return part.won > 0; }) == 1;
    for (auto& part : parts)
        if (part.won > 0) PayWinner(part.whose, part.won, bOne);
}

int PhotonNetworkManager::AddWinningMoney(const std::vector<PokerHandComparer>& winnerList) {
    const auto parts = rooms().isMaster() && view ? PartsOfPot(winnerList) : std::vector<Part>();
    if (parts.empty()) return 0;
    // Read before PayParts, which sets BankMoney to 0; the points below are worked out from this
    // sum.
    const auto pot = Stake::pot();
    rooms().write({RoomKey::RoundCompleted = true});
    PayParts(parts);

    std::int64_t pointsWon, pointsLost;
    PlayerUtility::CalculateGiftPoints(pot, pot, pointsWon, pointsLost);
    // The loop runs over a copy, so a change to the room's list of players during these calls
    // cannot upset it.
    for (auto& player : std::vector(rooms().players())) {
        send<&PhotonNetworkManager::UpdateScoresRPC>(*view, player, player == parts[0].whose ? pointsWon : pointsLost);
        rooms().write(player, {PlayerKey::Finished = false, PlayerKey::Active = true});
    }
    return 0;
}

void PhotonNetworkManager::SharePot(const std::vector<Player>& winners) {
    if (!rooms().isMaster() || !view) return;
    // No cards are compared here: a hand carries only the account, and the rest of it stays at the
    // default, alike for all winners.
    std::vector<PokerHandComparer> hands(winners.size());
    for (std::size_t i = 0; i < hands.size(); ++i) hands[i].userID = winners[i]->userId;
    const auto parts = PartsOfPot(hands);
    if (parts.empty()) return;
    rooms().write({RoomKey::WinnerCount = static_cast<std::int32_t>(winners.size())});
    PayParts(parts);
}

// The commission is cut to a whole number, in the player's favour: at a rate of 0.1, a value of
// 1005 gives 100.5, so 100 is kept and 905 remains. It is capped before the conversion, because
// turning a float beyond the 32-bit range into an integer is undefined in C++.
static std::int64_t lessCommission(std::int64_t value) {
    constexpr float most = std::numeric_limits<std::int32_t>::max();
    const float commission = float(value) * GlobalVariables::Commision();
    return value - (commission >= most ? std::numeric_limits<std::int32_t>::max() : std::int32_t(commission));
}
// He asks for it himself, and the master does when he is lost: the same number, whoever comes first.
static std::string numberOfWinnings(const Player& winner) { return PlayerKey::WonNumber(winner); }
// Whether he was a VIP the others do not know.
static void payAccount(const Player& leaver, std::int64_t amount) {
    PlayerUtility::AddCreditsForPlayer(PhotonUtility::GetPlayerID(leaver), lessCommission(amount),
                                       {rooms().name(), "won_round", "", numberOfWinnings(leaver)});
}

// It is his from now on, also if he is lost before he hears of it.
void PhotonNetworkManager::Award(const Player& winner, std::int64_t amount) {
    // Amount and number go out in one write, so that a new amount is not paired with the number of
    // an earlier win.
    rooms().write(winner, {PlayerKey::WonMoney = amount, PlayerKey::WonNumber = OV_Config::GenerateUniqueID(20)});
}
void PhotonNetworkManager::PayWinner(const Player& winner, std::int64_t amount, bool bAll) {
    // Comes before either way of paying, because both payAccount and TakeWinnings read the number
    // that is stored here.
    Award(winner, amount);
    if (!winner->present) return payAccount(winner, amount);
    send<&PhotonNetworkManager::RefreshCreditsRPC>(*view, winner, amount, bAll);
}

// The VIP test is about this client's own player, so this fits only his own winnings. For somebody
// else, payAccount goes straight to lessCommission.
std::int64_t PhotonNetworkManager::WithoutCommission(std::int64_t value) {
    return GlobalVariables::Player().isVIP() ? value : lessCommission(value);
}

// What flies is what the ledger pays. Of the last chips the rest is the house's, or too small to be seen.
void PhotonNetworkManager::CollectChips(std::int64_t sum, bool bAll) {
    const auto seat = the<AvaterManager>().GetMyAvaterPosition();
    RemoveChips(seat, sum, false);
    if (bAll) RemoveChips(seat, -1, true);
}

// Runs at the winner's client and gets the sum before commission. The request and the chips use
// the same reduced sum.
void PhotonNetworkManager::RefreshCreditsRPC(std::int64_t value, bool bAll) {
    TakeWinnings(WithoutCommission(value), {rooms().name(), "won_round"});
    CollectChips(WithoutCommission(value), bAll);
}

// Award must have come first, as the number is read from the player's own properties. WonMoney
// stays until the answer is here, so that payLeaver can still find the sum if he is lost before.
void PhotonNetworkManager::TakeWinnings(std::int64_t value, Reasons why) {
    why.number = numberOfWinnings(rooms().me());
    const auto answered = [this](const WebRequest& reply) {
        callbackRefreshPlayerInfo(reply);
        rooms().write(rooms().me(), {PlayerKey::WonMoney = 0});
    };
    // A master whose line is dead has awarded nothing, whatever he thinks.
    const auto heard = std::make_shared<bool>(false);
    // An empty write changes nothing, but its callback shows that the room still answers. The flag
    // is shared because both lambdas can outlive this call.
    rooms().write({}, {}, [heard](bool) { *heard = true; });
    PlayerUtility::AddCredits(value, std::move(why), answerTo(this, answered),
                              [heard, me = rooms().me()->id] { return *heard || rooms().me()->id == me; });
}

// By whoever is master now: the one who has shared out the pot may have gone before him.
void PhotonNetworkManager::payLeaver(const Player& leaver) {
    const auto won = PlayerKey::WonMoney(leaver);
    // TakeWinnings sets WonMoney to 0 after its answer, so only a sum still open is paid here.
    if (won > 0 && rooms().isMaster()) payAccount(leaver, won);
}

// The callback runs last, when a new balance is already in the room and on display, and learns
// whether the answer was a 200.
void PhotonNetworkManager::ChangeMoney(std::int64_t amount, Reasons why, std::function<void(bool)> then) {
    const auto answered = [this, then = std::move(then)](const WebRequest& reply) {
        callbackRefreshPlayerInfo(reply);
        if (then) then(reply.responseCode == 200);
    };
    PlayerUtility::AddCredits(amount, std::move(why), answerTo(this, answered));
}

void PhotonNetworkManager::Pay(std::int64_t amount, Reasons why, std::function<void(bool)> then) {
    const auto answered = [this, then = std::move(then)](const WebRequest& reply) {
        // callbackRefreshPlayerInfo passes over a failed answer, so the balance is asked for anew.
        if (reply.responseCode != 200) ReadBalance();
        callbackRefreshPlayerInfo(reply);
        if (then) then(reply.responseCode == 200);
    };
    // The Ref is tested first, since this object may be destroyed while the request is still under
    // way.
    PlayerUtility::AddCredits(-amount, std::move(why), answerTo(this, answered),
                              [self = Ref(this)] { return self && rooms().inRoom(); });
}

// The value is used as it comes, with no commission taken off, so the caller passes the sum that
// is really paid.
Routine PhotonNetworkManager::RefreshCreditsBehaviours(std::int64_t value, bool bAll) {
    CollectChips(value, bAll);
    co_await seconds(2);
    OV_Player::GetPlayerInfo().letGo();
}

void PhotonNetworkManager::SendDivideWinningMoneyMessage(const Player& curWinningPlayer) {
    tellAll<&PhotonNetworkManager::DivideWinningMoneyRPC>(curWinningPlayer);
}
void PhotonNetworkManager::DivideWinningMoneyRPC(Player) { ResetIdleTime(); }

// ---- the banker games: one player against the dealer. The bank pays what it can and owes the rest.

static void addChestPoints(int points) { PlayerProfile::GoldChestPoint = PlayerProfile::GoldChestPoint + points; }

// The bank's property follows half a second behind.
std::int64_t& PhotonNetworkManager::settledBank() {
    // The value -1 means not read yet. From then on this running figure counts, so that hands
    // settled in quick succession see each other's changes.
    if (offlineBankMoney == -1) offlineBankMoney = RoomKey::BankMoney();
    return offlineBankMoney;
}
void PhotonNetworkManager::moveBank(std::int64_t amount) {
    // The running figure goes first: if it is read from the room only now, the property cannot
    // already contain this amount.
    settledBank() += amount;
    AddBankMoney(amount);
}

void PhotonNetworkManager::payFromBank(const Player& player, std::int64_t won) {
    // The win must not be negative, as clamp needs its lower limit below or equal to the upper.
    // With 300 in the bank and 500 won, 300 is paid and 200 becomes a debt; an empty bank pays
    // nothing and owes it all.
    const auto paid = std::clamp<std::int64_t>(settledBank(), 0, won);
    if (paid > 0) moveBank(-paid);
    if (paid == won) return;
    auto debts = PhotonUtility::GetRoomTable(RoomKey::BankerDebts);
    debts[player->userId] = won - paid;
    PhotonUtility::SetRoomTable(RoomKey::BankerDebts, debts);
}

void PhotonNetworkManager::takeIntoBank(std::int64_t amount) {
    moveBank(amount);
    auto debts = PhotonUtility::GetRoomTable(RoomKey::BankerDebts);
    if (debts.empty()) return;
    // Debts are served in the order of the table until the bank is empty. If the bank rises from 0
    // to 500 and owes 200 and then 400, the first gets 200, the second 300, and a debt of 100
    // remains.
    for (auto& [userID, debt] : debts.items()) {
        const auto owed = debtOf(debts, userID), paid = std::min(owed, settledBank());
        if (paid <= 0) continue;
        moveBank(-paid);
        debt = owed - paid;
        if (const auto player = GetPhotonPlayerFromUserID(userID); player && view)
            send<&PhotonNetworkManager::SyncPlayerCreditsRPC>(*view, player);
    }
    PhotonUtility::SetRoomTable(RoomKey::BankerDebts, debts);
}

// The house pays when the room hears of it, also if this client is lost at once. A higher hand of the dealer's costs
// more than the stake, but nobody more than he has.
void PhotonNetworkManager::SettleHand(const Player& player, std::int64_t won) {
    // Read before CurBetMoney is set to 0 further down.
    const auto stake = stakeOf(player);
    // What a loss costs beyond the stake, limited by the player's money. With a stake of 100, a
    // loss of 300 and 150 left, 200 is asked and 150 taken: the room notes -150 and the bank
    // receives 250.
    const auto extra = std::clamp<std::int64_t>(-won - stake, 0, std::max<std::int64_t>(PlayerKey::Money(player), 0));
    rooms().write({{key::handOf(player->userId), won < 0 ? -extra : stake + won}});
    if (won < 0)
        takeIntoBank(stake + extra);
    else
        payFromBank(player, won);
    callLater(2, [this] { UpdateBankMoney(); });
    // All above is done for a player who has gone as well; the rest concerns only his client and
    // his chips.
    if (!player->present || !view) return;
    rooms().write(player, {PlayerKey::CurBetMoney = 0});
    if (extra > 0) AddChipsFromPlayer(player, extra, false);
    // The call waits a second here, after the chips of the extra loss have been added.
    if (extra > 0) return run(SendSyncPlayerCreditsRPC(player));
    if (won >= 0) send<&PhotonNetworkManager::SyncPlayerCreditsRPC>(*view, player);
}

int PhotonNetworkManager::AddWinningMoney(const Player& player, const Player& dealer) {
    if (!player || !dealer) return 0;
    const auto scoresOf = [](const Player& p) { return PlayerKey::Scores(p); };
    const int difference = scoresOf(player) - scoresOf(dealer);
    const auto stake = stakeOf(player);
    std::int64_t pointsWon, pointsLost;
    PlayerUtility::CalculateGiftPoints(stake, pointsWon, pointsLost);

    addChestPoints(difference > 0 ? 3 : 1);
    // Must be read before SettleHand, which moves the bank.
    const bool bCovered = settledBank() >= stake;
    // A tie settles as a win of 0: the room notes the bare stake, and the bank stays as it was.
    SettleHand(player, difference == 0 ? 0 : difference > 0 ? stake : -stake);
    if (difference < 0) {
        AddScoresOf(player, pointsLost);
        AddScoresOf(dealer, pointsWon);
    } else if (difference > 0 && !bCovered) {
        AddScoresOf(player, pointsWon);
        AddScoresOf(dealer, pointsLost);
    }
    return 0;
}

void PhotonNetworkManager::AddWinningMoneyShanKoeMee(const Player& player, const Player& dealer) {
    if (!player || !dealer) return;
    int playerMultiple = 1, dealerMultiple = 1;
    // The call also fills in both multiples, of which only the winning side's is used below.
    const bool bWon =
        the<AvaterCardManager>().IsPlayerWonForShanKoeMee(dealer, player, "", "", playerMultiple, dealerMultiple);
    const auto stake = stakeOf(player);
    std::int64_t pointsWon, pointsLost;
    PlayerUtility::CalculateGiftPoints(stake, pointsWon, pointsLost);

    addChestPoints(bWon ? 3 : 1);
    AddScoresOf(player, bWon ? pointsWon : pointsLost);
    AddScoresOf(dealer, bWon ? pointsLost : pointsWon);
    // With a stake of 100 and a dealer's multiple of 3, a lost hand settles as -300, and
    // SettleHand limits what goes beyond the stake.
    const auto amount = stake * (bWon ? playerMultiple : dealerMultiple);
    SettleHand(player, bWon ? amount : -amount);
    PhotonUtility::AddGameEvent(player, dealer, amount, bWon, "game_round");
    PhotonUtility::AddGameEvent(dealer, player, amount, !bWon, "game_round");
}

// The house pays as it hears of it from the room: what this client has just told there comes first.
static void readPurse(Reply to) {
    const auto ask = [to = std::move(to)](bool) { OV_Player::GetPlayerInfo(to).letGo(); };
    rooms().inRoom() ? rooms().write({}, {}, ask) : ask(true);
}

Routine PhotonNetworkManager::SendSyncPlayerCreditsRPC(Player player) {
    co_await seconds(1);
    // Tested after the wait, since the view can go within that second.
    if (view) send<&PhotonNetworkManager::SyncPlayerCreditsRPC>(*view, player);
}
void PhotonNetworkManager::SyncPlayerCreditsRPC() {
    // The balance is kept before the question goes out, so the difference afterwards is what has
    // come in. Only a gain makes chips fly.
    const auto told = [this, before = PlayerUtility::GetPlayerCreditsLeft()](const WebRequest& reply) {
        callbackRefreshPlayerInfo(reply);
        const auto won = PlayerUtility::GetPlayerCreditsLeft() - before;
        if (won > 0) RemoveChips(the<AvaterManager>().GetMyAvaterPosition(), won, false);
    };
    readPurse(answerTo(this, told));
}

// ---- money that goes back

// Nobody else has a hand to show.
void PhotonNetworkManager::AwardPot(const Player& winner) {
    if (!rooms().isMaster() || Stake::pot() <= 0) return;
    PokerHandComparer last;
    last.userID = winner->userId;
    const auto parts = PartsOfPot({last});
    if (parts.empty()) return;
    // No call goes to the winner: the sum waits in his WonMoney, where RefundRemainingMoney picks
    // it up.
    Award(winner, parts[0].won);
    EmptyPot(parts[0].won);
    GiveBackUnmatched(parts);
}

void PhotonNetworkManager::RefundRemainingMoney(const std::string& player_id) {
    AwardPot(rooms().me());  // else the master has
    const auto bank = PlayerKey::WonMoney(rooms().me());
    CollectChips(bank, true);
    TakeWinnings(bank, {nameOf(GlobalVariables::gameType), rooms().name()});
    std::int64_t pointsWon, pointsLost;
    PlayerUtility::CalculateGiftPoints(bank, GlobalVariables::playerBetMoney, pointsWon, pointsLost);
    AddTournamentScores(pointsWon, player_id);
}

void PhotonNetworkManager::TakeBackStake(const std::string& reason) {
    // A stake of zero sends no request.
    if (const auto stake = Stake::takeBack()) ChangeMoney(stake, {rooms().name(), reason});
}

// The house pays it to him: less commission, when the others have left a bank that they had played against.
void PhotonNetworkManager::TakeBackBank() {
    // Bank moves still waiting are written first, so that the property read below is complete.
    WriteBankMoney();
    if (RoomKey::CurDealer() != rooms().me()->userId) return;
    const auto bank = RoomKey::BankMoney();
    rooms().write({RoomKey::CurDealer = "", RoomKey::BankMoney = 0});
    CollectChips(rooms().open() && Stake::isBankPlayedFor() ? WithoutCommission(bank) : bank, true);
}

void PhotonNetworkManager::ReadBalance() {
    readPurse(answerTo(this, &PhotonNetworkManager::callbackRefreshPlayerInfo).quietly());
}

// After a failed answer the room keeps the last known Money.
void PhotonNetworkManager::callbackRefreshPlayerInfo(const WebRequest& request) {
    if (request.responseCode != 200) return;
    rooms().write(rooms().me(), {PlayerKey::Money = PlayerUtility::GetPlayerCreditsLeft()});
    the<AvaterManager>().UpdateMoney();
}

// ---- what the players themselves owe, and have paid

void PhotonNetworkManager::AddRoundDebtForPlayer(const Player& curPlayer, std::int64_t debt) {
    const auto before = debtOf(PhotonUtility::GetRoomTable(RoomKey::Debts), rooms().me()->userId);
    client().log("Player's round debt before : " + std::to_string(before));
    client().log("Player's round debt after : " + std::to_string(before + debt));
    UpdateRoundDebtForPlayer(curPlayer, before + debt);
}
void PhotonNetworkManager::UpdateRoundDebtForPlayer(const Player&, std::int64_t debt) {
    // The property holds the debts of all accounts in one table, so it is read, changed in one
    // entry and written back whole.
    auto debts = PhotonUtility::GetRoomTable(RoomKey::Debts);
    debts[rooms().me()->userId] = debt;
    PhotonUtility::SetRoomTable(RoomKey::Debts, debts);
}

void PhotonNetworkManager::ResetMoneyPaid() { tellAll<&PhotonNetworkManager::ResetMoneyPaidRPC>(); }
// Each client that gets the call clears its own record of the round.
void PhotonNetworkManager::ResetMoneyPaidRPC() {
    ResetIdleTime();
    GlobalVariables::moneyPaidForTheRound = 0;
    GlobalVariables::hasDebtForRound = false;
}
