/*
 * Runs the row of small cards at a seat: deals them in, turns them, darkens those that do not
 * count and clears them. Calls with bRemote false come from the owner and are told to the other
 * players by RPC; the handlers at the end repeat the action without sending it on. curIndex is the
 * next free slot, and both dealing and clearing rely on it. Hands are evaluated from the cards
 * stored in the room or from the row itself, depending on the method.
 */
#include "client/cards/AvaterCard.h"

#include <algorithm>

#include "client/cards/CardsManager.h"
#include "client/cards/CardsTexasManager.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/Avater.h"
#include "client/table/Box_MyAvater.h"

SCRIPT(AvaterCard, Script, cards, ShowRPC, ShowCardPointsRPC, HideCardPointsRPC, CalculateActiveCardsRPC)

void AvaterCard::created() {
    // One placeholder slot for each card, so that both lists share an index. The places are noted
    // before MakeRoom moves any card.
    placeholderCards.resize(cards.size());
    for (auto* card : cards) places.push_back(card->object().rect.position);
}

void AvaterCard::started() { Hide(true); }

// ---- cards in and out

void AvaterCard::Show(PlaceholderCard* placeholderCard, const std::string& strCardType, bool bRemote) {
    if (auto* seat = view(); seat && !bRemote) send<&AvaterCard::ShowRPC>(*seat, Targets::others, strCardType);
    const auto slot = static_cast<std::size_t>(curIndex);
    auto* card = cards[slot];
    CardInfoType kind;
    // An unknown name leaves curIndex alone, so the next card takes this slot.
    if (!card || !parseAnyCase(strCardType, kind)) return;
    for (std::size_t i = 0; i < slot; ++i)
        if (cards[i] && cards[i]->cardInfoType == kind) return;  // told twice
    // Kept until HideRest sends the placeholder back to where it came from.
    if (placeholderCard) placeholderCards[slot] = placeholderCard;
    if (card->present()) card->Hide(true);  // of the last hand, which is on its way out
    card->AssignCard(kind);
    if (bRemote) card->SetActiveCard();  // the owner looks at the large row instead
    ++curIndex;
    MakeRoom();
}

// The cards lie in the middle, however many there are: those before the new one move aside.
void AvaterCard::MakeRoom() {
    // With places at 0, 40 and 80 a third card gives the middle 40: the first two slide to -40 and
    // 0, and the new one is put at 40 at once.
    const auto last = static_cast<std::size_t>(curIndex - 1);
    const Vec2 middle = (places[0] + places[last]) * 0.5f;
    for (std::size_t i = 0; i < last; ++i)
        if (auto* card = cards[i]) card->object().tweenPosition(places[i] - middle, 0.3f).ease(Ease::outQuart);
    if (auto* card = cards[last]) card->object().rect.position = places[last] - middle;
}

// Rebuilds the row from the cards stored for the player. Hide resets curIndex so that dealing
// starts at the first slot, and bRemote is true throughout, so nothing is sent.
void AvaterCard::ShowHeld() {
    Hide(true);
    const auto held = cardNames(PlayerCards(myPlayer));
    for (int i = 0; i < std::ssize(held); ++i) {
        Show(nullptr, held[i], true);
        ShowCardPoints(i, true, false);
    }
}

// Changes the face of a card in place; curIndex and the layout stay as they are.
void AvaterCard::AssignCard(int index, const std::string& strCardType) {
    auto* card = index < 0 ? nullptr : cards[index];
    if (CardInfoType kind; card && parseAnyCase(strCardType, kind)) card->AssignCard(kind);
}

void AvaterCard::Hide(bool bInstant) {
    // With curIndex at 0, HideRest covers the whole row.
    curIndex = 0;
    HideRest(bInstant);
}

void AvaterCard::HideRest(bool bInstant) {
    for (auto i = static_cast<std::size_t>(curIndex); i < cards.size(); ++i) {
        if (auto* card = cards[i]) card->Hide(bInstant);
        // The exchange empties the slot, so a placeholder is sent back once even if the row is
        // hidden again.
        if (auto flown = std::exchange(placeholderCards[i], {})) flown->MoveToOriginalPosition();
    }
}

// ---- faces

void AvaterCard::ShowCardPoints(int index, bool bRemote, bool bForce) {
    // A negative index means no card.
    auto* card = index < 0 ? nullptr : cards[index];
    if (!card) return;
    // The owner's call turns nothing in this row and only tells the others. There, with
    // hiddenCards at 2, cards 0 and 1 stay closed unless bForce is set, and card 2 opens.
    if (!bRemote) {
        if (auto* seat = view()) send<&AvaterCard::ShowCardPointsRPC>(*seat, Targets::others, index, bForce);
    } else if (bForce || index >= game().hiddenCards) {
        card->ShowPoints();
    }
}

void AvaterCard::HideCardPoints(bool bRemote) {
    run(HideOneByOne());
    if (auto* seat = view(); seat && !bRemote) send<&AvaterCard::HideCardPointsRPC>(*seat, Targets::others);
}

// A phone that has slept may hear of the next hand meanwhile: its cards stay.
Routine AvaterCard::HideOneByOne() {
    // A Show during the waits below raises curIndex again. If two new cards arrive, the loop skips
    // slots 0 and 1 and HideRest clears from slot 2 on.
    curIndex = 0;
    for (int i = 0; i < std::ssize(cards); ++i) {
        auto* card = cards[i];
        if (i < curIndex || !card || !card->object().active()) continue;
        card->HidePoints();
        co_await seconds(0.2);
    }
    co_await seconds(0.5);
    HideRest(true);
}

Routine AvaterCard::ShowAnimatedCards(GameType gameType, int index) {
    // An index of -1 is the showdown, at which each row opens; any other value opens the local
    // player's cards, and others' only in part.
    const bool everybody = index == -1;
    if (!everybody && !myPlayer) co_return;
    if (everybody || isLocal()) {
        for (std::size_t i = 0; i < cards.size(); ++i) {
            auto* card = cards[i];
            if (!card || !card->object().active()) continue;
            card->ShowPoints();
            co_await seconds(0.5);
        }
        // The scores wait three seconds more, so that the open cards can be seen first.
        if (everybody && (gameType == GameType::BuuGyi || gameType == GameType::KoeMee)) {
            co_await seconds(3);
            gameType == GameType::BuuGyi ? CalculateScoresforBuuGyee() : CalculateScoresforKoeMee();
        } else if (!everybody && game(gameType).bTamrel) {
            auto value = HandValue::HighCard;
            CalculateScoresforTamrel(false, value);
        }
        co_return;
    }
    // In TexasPoker the cards of other players stay closed until the showdown.
    if (GlobalVariables::gameType == GameType::TexasPoker) co_return;
    // Starts at 1, so the first card of another player is not turned here.
    for (std::size_t i = 1; i < cards.size(); ++i) {
        co_await seconds(0.5);
        if (auto* card = cards[i]; card && card->object().active() && !card->bShowing) card->ShowPoints();
    }
}

HandValue AvaterCard::GetCurrentHandValue() const {
    // Reads the local player's cards from the room, whichever seat this row belongs to. Only the
    // value is wanted; the other results are dropped.
    auto held = cardsOf(PlayerCards(rooms().me()));
    std::vector<Rank> ranks, pairs;
    int total = 0;
    return PokerHand().EvaluateHand(held, ranks, pairs, total);
}

void AvaterCard::ShowActiveCards(HandValue handValue) {
    // In these hands only cards of equal rank count: of K, K and 7 the kings stay bright and the 7
    // goes dark. In other hands the whole row is bright, except for HighCard, where it is dark.
    const bool grouped = handValue == HandValue::Pair || handValue == HandValue::TwoPairs ||
                         handValue == HandValue::ThreeOfAKind || handValue == HandValue::FourOfAKind;
    if (GlobalVariables::gameType == GameType::TexasPoker) return ShowBestFive();
    if (GlobalVariables::gameType == GameType::BuuGyi) return ShowTen();
    for (auto* card : cards) {
        if (grouped)
            card->bContainsInCalculation = std::ranges::count_if(presentCards(), [&](auto* other) {
                                               return other != card && other->rank == card->rank;
                                           }) > 0;
        const bool counts = grouped ? card->bContainsInCalculation : handValue != HandValue::HighCard;
        counts ? card->HideBlack() : card->ShowBlack();
    }
}

// With what lies on the table for all.
void AvaterCard::ShowBestFive() {
    // The best hand is sought among held and community cards together, so a held card may turn out
    // not to be part of it.
    auto held = HeldCards();
    const auto community = CommunityCards();
    held.insert(held.end(), community.begin(), community.end());
    std::vector<CardBrief> best;
    std::vector<Rank> ranks, pairs;
    int total = 0;
    PokerHand().EvaluatePokerHands(held, best, ranks, pairs, total);
    for (auto* card : cards) {
        // The best hand consists of copies, so cards are matched by rank and type and not by
        // address.
        const auto same = [&](auto& other) { return other.rank == card->rank && other.cardType == card->cardType; };
        std::ranges::any_of(best, same) ? card->HideBlack() : card->ShowBlack();
    }
}

void AvaterCard::ShowFolded() {
    for (auto* card : presentCards()) card->ShowFolded();
}

// The owner works out the value once, marks this row and the large one, and sends the value so
// that other screens mark the same hand.
void AvaterCard::CalculateActiveCards(bool bRemote) {
    const auto value = GetCurrentHandValue();
    ShowActiveCards(value);
    if (bRemote) return;
    if (auto* seat = view())
        send<&AvaterCard::CalculateActiveCardsRPC>(*seat, Targets::others, static_cast<std::int32_t>(value));
    the<Box_MyAvater>().ShowActiveCards(value);
}

// ---- what lies in the row

std::vector<Card*> AvaterCard::presentCards() const {
    std::vector<Card*> present;
    for (auto* card : cards)
        if (card->present()) present.push_back(card);
    return present;
}

int AvaterCard::GetNumActiveCards() const { return static_cast<int>(presentCards().size()); }

std::vector<CardBrief> AvaterCard::HeldCards() const {
    std::vector<CardBrief> held;
    // Copies the card's data, so the result does not follow later changes in the row.
    for (auto* card : presentCards()) held.push_back(*card);
    return held;
}

std::vector<CardBrief> AvaterCard::CommunityCards() const {
    std::vector<CardBrief> open;
    auto* row = CardsTexasManager::instance();
    // Empty in other games, and while no table row exists.
    if (GlobalVariables::gameType != GameType::TexasPoker || !row) return open;
    for (auto* card : row->cards)
        if (card->present()) open.push_back(*card);
    return open;
}

static std::string typesOf(const std::vector<CardBrief>& cards) {
    std::string types;
    // Each entry ends in a comma, the last one too, so two such texts can be joined as they are.
    for (auto& card : cards) types += nameOf(card.cardType) + ",";
    return types;
}

static std::string pointsOf(const std::vector<CardBrief>& cards) {
    std::string points;
    // Points of 10 and 5 give "10,5,".
    for (auto& card : cards) points += std::to_string(card.points) + ",";
    return points;
}

// Held cards come first and community cards after them, in the same order as in
// GetPlayerCardPoints, so the entries of both texts match.
std::string AvaterCard::GetPlayerCardTypes() const { return typesOf(HeldCards()) + typesOf(CommunityCards()); }

std::string AvaterCard::GetPlayerCardPoints() const { return pointsOf(HeldCards()) + pointsOf(CommunityCards()); }

Properties AvaterCard::CardTexts(const std::vector<CardBrief>& cards) {
    return {PlayerKey::CardTypes = typesOf(cards), PlayerKey::CardPoints = pointsOf(cards)};
}

// Writes the held cards only, without the community cards.
void AvaterCard::SyncCardTypes() { rooms().write(myPlayer, CardTexts(HeldCards())); }

void AvaterCard::Publish(const Properties& scored) const {
    // Each player's scores are written by that player's own device, so the seats do not overwrite
    // one another.
    if (isLocal()) rooms().write(myPlayer, scored);
}

// ---- what a player holds

std::string AvaterCard::PlayerCards(const Player& player) const { return PlayerKey::Cards(player); }

std::vector<CardBrief> AvaterCard::RetrievePlayerCards(const Player& player) const {
    return cardsOf(PlayerCards(player));
}

// Counts the cards stored in the room, while the version without a player counts those present in
// the row; the two can differ while cards are on their way.
int AvaterCard::GetNumActiveCards(const Player& player) const {
    return static_cast<int>(RetrievePlayerCards(player).size());
}

int AvaterCard::GetHighestRankForTheCard(const Player& player, CardType& cardType) const {
    // Pairs compare by rank first and by suit on a tie, in the order of CardType. Without cards
    // the result is 0 and Club.
    std::pair<int, CardType> highest{0, CardType::Club};
    for (auto& name : cardNames(PlayerCards(player))) {
        int rank = 0;
        const auto suit = CardsManager::GetCardTypeAndPoints(name, rank);
        highest = std::max(highest, {rank, suit});
    }
    cardType = highest.second;
    return highest.first;
}

// Whether the first cards of the row are alike in one respect; an empty slot is like nothing.
template <class T>
static bool alike(const Refs<Card>& cards, std::size_t count, T CardBrief::*respect) {
    // Slot 0 is compared with itself, which still checks that it holds a card.
    for (std::size_t i = 0; i < count; ++i)
        if (!cards[i] || !cards[i]->present() || cards[i]->*respect != cards[0]->*respect) return false;
    return true;
}

int AvaterCard::GetThreeRowsRank(const Player& player) const {
    // The count comes from the room and the faces from the row, so the result is 0 until all three
    // cards lie there.
    return GetNumActiveCards(player) == 3 && alike(cards, 3, &CardBrief::cardPoints) ? cards[0]->points : 0;
}

int AvaterCard::GetShanKoeMeeWinningPoints(const Player& player) const {
    // Three alike come first and give 5. Otherwise cards of one suit give their number, 2 or 3,
    // and any other hand gives 1.
    if (GetThreeRowsRank(player) > 0) return 5;
    const int count = GetNumActiveCards(player);
    const bool paid = count == 2 || count == 3;
    return paid && alike(cards, static_cast<std::size_t>(count), &CardBrief::suit) ? count : 1;
}

// ---- from the owner

static void isActivity() {
    // A message from another player counts as activity and restarts the idle time, if there is a
    // table.
    if (auto* table = PhotonNetworkManager::instance()) table->ResetIdleTime();
}

void AvaterCard::ShowRPC(std::string strCardType) {
    isActivity();
    // The true marks the call as remote, which keeps it from being sent out again.
    Show(nullptr, strCardType, true);
}

void AvaterCard::ShowCardPointsRPC(std::int32_t index, bool bForce) {
    isActivity();
    ShowCardPoints(index, true, bForce);
}

void AvaterCard::HideCardPointsRPC() {
    isActivity();
    HideCardPoints(true);
}

void AvaterCard::CalculateActiveCardsRPC(std::int32_t iHandValue) {
    isActivity();
    // Uses the owner's value as sent and does not evaluate the hand here.
    ShowActiveCards(static_cast<HandValue>(iHandValue));
}
