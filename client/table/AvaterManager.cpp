/*
 * Keeps the seats by index, turns the table for the local player and passes round events to that
 * player's seat. `avaters`, `textSpawnpoints` and `places` share one index, and `created` has to
 * fill them before anything else here is useful. `places` keeps the unturned positions, which mean
 * the same on each client, while turning moves only the anchors; `SeenPosition` leads from the
 * first to the second. Round events go through `Mine` and are dropped quietly when the local
 * player has no seat.
 */
#include "client/table/AvaterManager.h"

#include <algorithm>

#include "client/account/PlayerUtility.h"
#include "client/rooms/RoomInfoManager.h"
#include "client/table/ChipsManager.h"

SCRIPT(AvaterManager, Script, txtMyAvaterTextSpawnPoint, textSpawnpoints, placesOfFive)

void AvaterManager::created() {
    // One empty entry for each anchor, so a seat index is valid in both lists from the start.
    avaters.resize(textSpawnpoints.size());
    // Has to happen before the first turn. Later turns and all position lookups start from these
    // values.
    for (auto* anchor : textSpawnpoints) places.push_back(anchor->rect.position);
}

// ---- the seats

// The places where its cards land lie at an anchor, too.
static Avater* seatAt(const SceneObject& anchor) {
    // The first child that carries a seat wins; a free anchor gives null.
    for (auto& child : anchor.children())
        if (auto* seat = child->get<Avater>()) return seat;
    return nullptr;
}

// Who has left keeps the entry until it is removed.
void AvaterManager::InitialiseAvaters() {
    for (std::size_t i = 0; i < avaters.size(); ++i)
        if (auto* anchor = textSpawnpoints[i])
            if (auto* seat = seatAt(*anchor)) avaters[i] = seat;
}

// An index out of range, such as the -1 of a seat without a slot, is ignored.
void AvaterManager::AssignAvater(int index, Avater* avater) {
    if (index >= 0 && index < std::ssize(avaters)) avaters[index] = avater;
}

// Empties the entry without shrinking the list, so the other seats keep their indices.
void AvaterManager::RemoveAvater(int index) { AssignAvater(index, nullptr); }

// Null forgets the own seat and leaves the table turned as it was.
void AvaterManager::AssignMainAvater(Avater* avater) {
    myAvater = avater;
    if (avater) TurnTable(avater->slotIndex);
    the<ChipsManager>().AssignMyAvaterPosition();
}

// Everybody sees the own seat below and the next ones clockwise from there.
void AvaterManager::TurnTable(int ownSeat) {
    const int all = static_cast<int>(places.size());
    // Never more seats than there are anchors, whatever the room says.
    int count = std::min(RoomInfoManager::NumSeats(), all);
    if (ownSeat >= count) count = all;  // where five sit, who came before a leaver's seat was free has the sixth
    if (ownSeat < 0 || ownSeat >= count) return;
    for (int seat = 0; seat < all; ++seat) {
        auto* anchor = textSpawnpoints[seat];
        const bool spare = seat >= count;
        // Steps clockwise from the own seat. With five seats and the own one at 3, seat 3 gets 0,
        // seat 4 gets 1 and seat 0 gets (0 - 3 + 5) % 5 = 2. Adding `count` matters because `%`
        // would keep a negative sign. A spare anchor goes to the middle index, 3 of 6.
        const auto fromOwn = static_cast<std::size_t>(spare ? all / 2 : (seat - ownSeat + count) % count);
        const auto* ofFive = count == 5 && !spare ? placesOfFive[fromOwn] : nullptr;
        // Takes the position from the fixed lists and not from an anchor, so turning again starts
        // afresh instead of adding to the last turn.
        anchor->rect.position = ofFive ? ofFive->rect.position : places[fromOwn];
        // A spare anchor is no seat of this room, so it must not offer itself as free.
        if (auto* mark = anchor->find("freeSeat")) mark->setActive(!spare);
    }
}

// Looks under the anchors and not in `avaters`, so a seat that was never entered there or was
// already removed is found as well.
void AvaterManager::GetAllAvatersLeft() {
    objAvaters.clear();
    for (auto* anchor : textSpawnpoints)
        if (auto* seat = seatAt(*anchor)) objAvaters.add(&seat->object());
}

// Destroys only what `GetAllAvatersLeft` collected, so that has to be called first. The list is
// emptied so that a second call finds nothing.
void AvaterManager::DestroyAllAvaters() {
    for (auto* seat : objAvaters) seat->destroy();
    objAvaters.clear();
}

// ---- places

Vec3 AvaterManager::PlaceOf(const SceneObject* anchor) const {
    for (std::size_t i = 0; i < places.size(); ++i)
        if (anchor && textSpawnpoints[i] == anchor) return places[i];
    return {};
}

// Gives the unturned place, fit to be sent to others. An empty player ends the loop before it
// starts.
Vec3 AvaterManager::GetAvaterPosition(const Player& player) const {
    for (std::size_t i = 0; player && i < avaters.size(); ++i)
        if (avaters[i] && avaters[i]->myPlayer() == player) return places[i];
    return {};
}

Vec3 AvaterManager::GetMyAvaterPosition() const { return myAvater ? PlaceOf(myAvater->anchor) : Vec3(); }

Vec3 AvaterManager::GetBoxMyAvaterPosition() const {
    return txtMyAvaterTextSpawnPoint ? Vec3(txtMyAvaterTextSpawnPoint->rect.position) : Vec3();
}

// Only finds positions taken from `places`. What matches none comes back unchanged, so the zero
// vector of somebody without a seat can still be recognised afterwards.
Vec3 AvaterManager::SeenPosition(Vec3 position) const {
    for (std::size_t i = 0; i < places.size(); ++i)
        if (auto* anchor = textSpawnpoints[i]; anchor && position.xy() == places[i]) return anchor->rect.position;
    return position;
}

// ---- to the local player's seat

Avater* AvaterManager::Mine() const { return myAvater && myAvater->myPlayer() ? myAvater.get() : nullptr; }

// Another player's timer is ignored here; that player's own client starts it and tells this one.
void AvaterManager::StartTimer(const Player& player) {
    if (auto* seat = Mine(); seat && seat->myPlayer() == player) seat->StartTimer(false);
}
void AvaterManager::StopTimer(const Player& player) {
    if (auto* seat = Mine(); seat && seat->myPlayer() == player) seat->StopTimer(false);
}
void AvaterManager::ShowPlaceBet() {
    if (auto* seat = Mine()) seat->PlaceBet(false);
}
// The named player is not used: the emoji comes from the local seat whoever is passed.
void AvaterManager::ShowEmoji(const Player&, int type) {
    if (auto* seat = Mine()) seat->ShowEmoji(type, false);
}
// The two empty texts stand for the sticker, which a plain message does not have.
void AvaterManager::ShowChatMessage(const std::string& user_id, const std::string& message) {
    if (auto* seat = Mine()) seat->ShowChatMessage(user_id, message, "", "", false);
}
void AvaterManager::SendGiftToEveryone(const OV_IngameGift& ingameGift) {
    if (auto* seat = Mine()) seat->SendGiftToEveryone(ingameGift);
}
// Goes through the setter, so the change hook runs even if the credits are the same.
void AvaterManager::UpdateMoney() {
    if (auto* seat = Mine()) seat->Money(PlayerUtility::GetPlayerCreditsLeft());
}
void AvaterManager::UpdatePlayerInfo() {
    if (auto* seat = Mine()) seat->UpdateMyPlayerInfo();
}
void AvaterManager::CheckFirstCards() {
    if (auto* seat = Mine()) seat->CheckFirstCards();
}
void AvaterManager::CheckDealer() {
    if (auto* seat = Mine()) seat->CheckDealer();
}
void AvaterManager::AddCard(int curCardIndex, const std::string& strCardInfo) {
    auto* seat = Mine();
    if (!seat) return;
    client().log("Adding card : " + strCardInfo);
    seat->AddCard(curCardIndex, strCardInfo);
}
// Clears the cards of the own seat only; the other seats are not touched from here.
void AvaterManager::ResetAvaters() {
    if (auto* seat = Mine()) seat->ClearCards();
}
void AvaterManager::ShowAvaterFold() {
    if (auto* seat = Mine()) seat->ShowFold(false);
}
void AvaterManager::HideAvaterFold() {
    if (auto* seat = Mine()) seat->HideFold(false);
}
void AvaterManager::ShowAvaterScores(int scores) {
    if (auto* seat = Mine()) seat->ShowScores(scores, false);
}
void AvaterManager::HideAvaterScores() {
    if (auto* seat = Mine()) seat->HideScores(false);
}
void AvaterManager::ShowBetMoney(std::int64_t money) {
    if (auto* seat = Mine()) seat->ShowBetMoney(money, false);
}
void AvaterManager::HideBetMoney() {
    if (auto* seat = Mine()) seat->HideBetMoney(false);
}
void AvaterManager::ShowDealerStatus() {
    if (auto* seat = Mine()) seat->ShowDealerStatus(false);
}
void AvaterManager::ShowAvaterFinalScores(const std::string& finalScores) {
    if (auto* seat = Mine()) seat->ShowFinalScores(finalScores, false);
}
void AvaterManager::CalculateWinLost(const std::vector<Player>& winnerList, int) {
    if (auto* seat = Mine()) seat->CalculateWinLost(winnerList);
}
void AvaterManager::CalculateWinLostTamrel(const std::vector<PokerHandComparer>& winnersList) {
    if (auto* seat = Mine()) seat->CalculateWinLostTamrel(winnersList);
}
void AvaterManager::ShowWinLostShanKoeMee(const Player& dealer) {
    if (auto* seat = Mine()) seat->ShowWinLostShanKoeMee(dealer);
}
void AvaterManager::CalculateWinLostBlackJack(const Player& dealer) {
    if (auto* seat = Mine()) seat->CalculateWinLostBlackJack(dealer);
}
