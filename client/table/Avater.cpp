/*
 * Runs a player's seat at the table, of which each client has a copy. On the owner's copy a change
 * raises an event, updates the display and goes to the other copies as an RPC, which store and
 * draw it there. A copy that starts without a player asks for one by RequestPlayerInfoRPC; the
 * owner's copy answers with UpdatePlayerInfoRPC, which gives the seat its player, place and
 * badges. The names of the cards dealt here are kept by index in _strCardTypes.
 */
#include "client/table/Avater.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCard.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Extensions.h"
#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/rooms/Box_InternetSignal.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/AvaterManager.h"
#include "client/table/Box_MyAvater.h"
#include "client/table/EmojiAnimator.h"
#include "client/text/MyUtility.h"
#include "client/text/balanceText.h"
#include "client/ui/AnimatedObject.h"
#include "client/ui/Messenger.h"
#include "client/ui/UI_Image.h"
#include "client/ui/UI_ProgressBar.h"
#include "client/variants/PhotonCardgameManager.h"
#include "client/variants/Round.h"

SCRIPT(Avater, Script, btnAvater, imgIcon, imgBadge, imgSticker, iconAvater, placeholderBadge, placeholderSticker,
       txtName, txtMoney, txtScores, txtChat, txtFinalScores, txtSpeed, progressBar, objCoin, objGem, objBackMyTurn,
       objBackAvater, objAvaterInfo, objEmoji, objMyTurn, objWon, objLost, objDraw, obj2X, obj3X, obj5X, objAuto,
       objFinalScores, objMoney, backName, objYoureHere, objScores, vipBadge, objDealer, objFolded, imgCardRanking,
       onAvaterClicked, SpeedChangedRPC, NameChangedRPC, PictureURLChangedRPC, ScoresChangedRPC, MoneyChangedRPC,
       FinalScoresChangedRPC, ChatMessageChangedRPC, FoldConditionChangedRPC, ActiveChangedRPC, DealerChangedRPC,
       OnCardAddedRPC, RequestPlayerInfoRPC, UpdatePlayerInfoRPC, StartTimerRPC, PlaceBetRPC, StopTimerRPC, ShowFoldRPC,
       HideFoldRPC, ShowScoresRPC, HideScoresRPC, ShowFinalScoresRPC, ShowWonRPC, ShowLostRPC, ShowDrawRPC, Show2XRPC,
       Show3XRPC, Show5XRPC, ShowAutoRPC, ShowDealerStatusRPC, ShowEmojiRPC, ShowChatMessageRPC, SendGiftToEveryoneRPC)

void Avater::myPlayer(Player player) {
    _myPlayer = std::move(player);
    // The cards keep their own reference to the player, so he has to be changed through this
    // method and not in the field.
    if (avaterCard) avaterCard->myPlayer = _myPlayer;
}

// ---- changes: shown here, told to the others

void Avater::showMoney() { txtMoney->Text(balanceText(_money)); }

void Avater::showActive() {
    if (imgIcon->imgIcon) imgIcon->imgIcon->colour = _bActive ? Colour() : Colour::of(0.5f, 0.5f, 0.5f);
}

// The owner sees his badge in the box below, since his seat at the table is mostly hidden by
// startOwner.
void Avater::showDealer() { (isOwner() ? the<Box_MyAvater>().objDealer : objDealer)->Appear(_bDealer); }

void Avater::ApplyFold() { objFolded->Appear(_bFolded); }

void Avater::showSpeed() {
    if (!txtSpeed) return;
    // 99 ms takes the first colour, 100 and 299 the second, 300 the third.
    txtSpeed->colour = _speed < 100   ? Colour::of(0.56f, 0.84f, 0.58f, 0.6f)  // a good line needs no attention
                       : _speed < 300 ? Colour::of(0.97f, 0.8f, 0.38f)
                                      : Colour::of(0.94f, 0.54f, 0.46f);
    txtSpeed->text = std::to_string(_speed) + "ms";
}

// Nothing is drawn here: the text belongs to the copies that receive SpeedChangedRPC.
void Avater::OnSpeedChanged() {
    SpeedChanged(this);
    tellOthers<&Avater::SpeedChangedRPC>(_speed);
}

void Avater::OnRoleChanged() { RoleChanged(this); }

void Avater::OnNameChanged() {
    NameChanged(this);
    txtName->Text(_playerName);
    tellOthers<&Avater::NameChangedRPC>(_playerName);
}

void Avater::OnPictureURLChanged() {
    PictureURLChanged(this);
    imgIcon->LoadImage(_picture_url);
    tellOthers<&Avater::PictureURLChangedRPC>(_picture_url);
}

void Avater::OnScoresChanged() {
    ScoresChanged(this);
    txtScores->Text(std::to_string(_scores));
    tellOthers<&Avater::ScoresChangedRPC>(_scores);
}

void Avater::OnMoneyChanged() {
    MoneyChanged(this);
    showMoney();
    tellOthers<&Avater::MoneyChangedRPC>(_money);
}

void Avater::OnBetMoneyChanged() { BetMoneyChanged(this); }

void Avater::OnFinalScoreChanged() {
    FinalScoreChanged(this);
    txtFinalScores->Text(_strFinalScores);
    tellOthers<&Avater::FinalScoresChangedRPC>(_strFinalScores);
}

void Avater::OnChatMessageChanged() {
    ChatMessageChanged(this);
    txtChat->Text(_strChatMessage);
    tellOthers<&Avater::ChatMessageChangedRPC>(_strChatMessage);
}

void Avater::OnCurCardIndexChanged() { CurCardIndexChanged(this); }

void Avater::OnVIPStatusChanged() { VIPStatusChanged(this); }

// Changes the state and not the badge, which ApplyFold draws from _bFolded.
void Avater::OnFoldConditionChanged() {
    FoldConditionChanged(this);
    tellOthers<&Avater::FoldConditionChangedRPC>(_bFolded);
}

void Avater::OnActiveChanged() {
    ActiveChanged(this);
    showActive();
    tellOthers<&Avater::ActiveChangedRPC>(_bActive);
}

void Avater::OnDealerChanged() {
    DealerChanged(this);
    showDealer();
    tellOthers<&Avater::DealerChangedRPC>(_bDealer);
}

void Avater::OnCardAdded(int cardIndex, const std::string& strCardType) {
    CardsAdded(this);
    tellOthers<&Avater::OnCardAddedRPC>(cardIndex, strCardType);
}

void Avater::SpeedChangedRPC(std::int32_t speed) {
    _speed = speed;
    showSpeed();
}

void Avater::NameChangedRPC(std::string name) {
    _playerName = std::move(name);
    txtName->Text(_playerName);
}

void Avater::PictureURLChangedRPC(std::string url) {
    _picture_url = std::move(url);
    imgIcon->LoadImage(_picture_url);
}

void Avater::ScoresChangedRPC(std::int32_t scores) {
    _scores = scores;
    txtScores->Text(std::to_string(_scores));
}

void Avater::MoneyChangedRPC(std::int64_t money) {
    _money = money;
    showMoney();
}

void Avater::FinalScoresChangedRPC(std::string finalScores) {
    _strFinalScores = std::move(finalScores);
    txtFinalScores->Text(_strFinalScores);
}

void Avater::ChatMessageChangedRPC(std::string message) {
    _strChatMessage = std::move(message);
    txtChat->Text(_strChatMessage);
}

void Avater::FoldConditionChangedRPC(bool folded) { _bFolded = folded; }

void Avater::ActiveChangedRPC(bool active) {
    _bActive = active;
    showActive();
}

void Avater::DealerChangedRPC(bool dealer) {
    _bDealer = dealer;
    showDealer();
}

void Avater::OnCardAddedRPC(std::int32_t cardIndex, std::string strCardType) {
    // An index outside the array is ignored. _curCardIndex stays as it was, so CheckFirstCards may
    // still run on this copy; AddCard then refuses the names that are already here.
    if (cardIndex >= 0 && cardIndex < std::ssize(_strCardTypes)) _strCardTypes[cardIndex] = std::move(strCardType);
}

// ---- life

void Avater::enabled() {
    OV_Events::onPlayerRefresh += {this, &Avater::onPlayerRefresh};
    Messenger<int>::AddListener("SignalChanged", {this, &Avater::OnSignalChanged});
    showFace();
}

void Avater::Started() {
    imgIcon->AssignDefault(iconAvater);
    showFace();  // what others tell of a player may have come before
    objCoin->setActive(GlobalVariables::bIsCoins);
    // Exactly one of the two currency icons is shown.
    objGem->setActive(!GlobalVariables::bIsCoins);
    if (isOwner())
        startOwner();
    else if (!_myPlayer && view)
        send<&Avater::RequestPlayerInfoRPC>(*view, Targets::all);
    txtScores->Text("0");
    // Show grows the seat from this zero, so it has to be set first. A seat that still has no
    // player stays invisible until UpdatePlayerInfoRPC calls Show.
    object().scale = {0, 0};
    if (_myPlayer) Show();  // a copy without a player has no place at the table yet
    the<AvaterManager>().InitialiseAvaters();
}

// The owner's copy keeps the seat; the player looks at its own box below instead.
void Avater::startOwner() {
    // Comes first, as the active state and the slot below are read from this player.
    myPlayer(rooms().me());
    Active(PlayerKey::Active(_myPlayer));
    slotIndex = PlayerKey::SlotIndex(_myPlayer);
    Name(GlobalVariables::Player().Name());
    Money(PlayerUtility::GetPlayerCreditsLeft());
    imgIcon->LoadImage(MyUtility::ProfileIconURL());
    objAvaterInfo->setActive(false);
    objBackAvater->setActive(false);
    objMoney->Hide();
    backName->HideInstant();
    auto& box = the<Box_MyAvater>();
    box.Show(this);
    auto& rows = the<AvaterCardManager>();
    rows.AssignAvaterCard(avaterCard);
    rows.AssignMyAvaterCard(box.avaterCard.get());
    the<Box_InternetSignal>().Show();
    the<AvaterManager>().AssignMainAvater(this);
    // The active state and the dealer are kept in the player's and the room's properties, so they
    // are looked up again and again; CheckActive passes what it finds through the setters.
    callEvery(2, 3, [this] { CheckActive(); });
}

void Avater::Show() {
    object().tweenScale(1, 0.5f).ease(Ease::outQuart);
    objEmoji->object().scale = {0, 0};
    // Hides every badge at once, so whatever should be visible from the beginning must be shown
    // after this loop, as the VIP badge is.
    for (auto* badge : {objMyTurn.get(), objWon.get(), objLost.get(), objDraw.get(), obj2X.get(), obj3X.get(),
                        obj5X.get(), objAuto.get(), objFinalScores.get(), objYoureHere.get(), objScores.get(),
                        vipBadge.get(), objDealer.get(), objFolded.get()})
        badge->HideInstant();
    if (_bVIP) vipBadge->Show();
    if (isOwner()) objYoureHere->ScaleAndHide(3);
}

void Avater::UpdatePlayerInfo() {
    if (!isOwner()) return;
    // Written before the player is announced, because the copies take the badge's address from his
    // properties in showFace. One that is already there is kept.
    if (PlayerKey::BadgeURL(rooms().me()).empty())
        rooms().write(rooms().me(), {PlayerKey::BadgeURL = GlobalVariables::Player().BadgeUrl()});
    send<&Avater::UpdatePlayerInfoRPC>(*view, Targets::all, rooms().me());
}

void Avater::RequestPlayerInfoRPC() { UpdatePlayerInfo(); }

// Pictures are not loaded while the table is out of sight: they are asked for again when the seat comes into view.
void Avater::showFace() {
    // enabled calls this too, perhaps before the player is known; the later call in
    // UpdatePlayerInfoRPC then does the work.
    if (!_myPlayer) return;
    const auto url = PlayerKey::ProfileIconURL(_myPlayer);
    imgIcon->AssignDefault(iconAvater);
    // Without a picture address the Facebook id is passed instead, and the second argument tells
    // LoadImage which of the two it gets.
    imgIcon->LoadImage(url.empty() ? PlayerKey::FacebookID(_myPlayer) : url, url.empty());
    imgBadge->AssignDefault(placeholderBadge);
    if (const auto url = PlayerKey::BadgeURL(_myPlayer); !url.empty()) {
        imgBadge->object().setActive(true);
        imgBadge->LoadImage(url);
    }
}

void Avater::UpdatePlayerInfoRPC(Player player) {
    // An empty player is ignored, and so is one who is not the owner of this networked object.
    // While the view has no owner, whoever is named is accepted.
    if (!player || (view->owner && player != view->owner)) return;
    // Read before myPlayer stores the new one. The answer goes to all copies whenever somebody
    // asks, so a seat that is already shown comes through here again and must not repeat its
    // entrance.
    const bool isNew = !_myPlayer;
    myPlayer(player);
    if (isOwner()) UpdateMyPlayerInfo();
    // Set before Show, which decides by it whether the VIP badge appears.
    _bVIP = PlayerKey::VIP(player);
    _role = PlayerKey::Role(player);
    Active(PlayerKey::Active(player));
    // Written to the field and not announced, since the other copies read the same property.
    _scores = PlayerKey::Scores(player);
    slotIndex = PlayerKey::SlotIndex(player);
    auto* table = PhotonNetworkManager::instance();
    // Without a table, or with a negative slot, the object stays where it is. Otherwise it moves
    // under the spawn point and its position there is set to zero.
    if (auto* place = table && slotIndex >= 0 ? table->spawnPoints[slotIndex] : nullptr) {
        object().moveTo(*place);
        object().rect.position = {};
        anchor = place;
    }
    if (isNew) Show();
    if (isNew && game().bPoker && Round::runs()) {  // the rounds of the other games are short
        avaterCard->ShowHeld();
        // Has to follow Show, which hides objFolded with the other badges.
        if (PlayerKey::Folded(player)) ShowFold(true);
    }
    _bVIP ? vipBadge->Show() : vipBadge->Hide();
    // Card games show it with the hand. Between two rounds it is the last one's.
    if (game().bDice) {
        txtScores->Text(std::to_string(Round::runs() ? _scores : 0));
        objScores->Show();
    }
    showFace();
    the<AvaterManager>().InitialiseAvaters();
}

// The name and the credits come from the account, the folded and active states from the room's
// properties of the player.
void Avater::UpdateMyPlayerInfo() {
    Name(GlobalVariables::Player().Name());
    Money(PlayerUtility::GetPlayerCreditsLeft());
    Folded(PlayerKey::Folded(_myPlayer));
    Active(PlayerKey::Active(_myPlayer));
}

void Avater::CheckActive() {
    CheckDealer();
    if (_myPlayer) Active(PlayerKey::Active(_myPlayer));
}

void Avater::CheckDealer() {
    // One id is compared on each copy, so the badge leaves the old dealer and reaches the new one
    // without a message between them.
    if (_myPlayer) Dealer(RoomKey::CurDealer() == _myPlayer->userId);
}

void Avater::onAvaterClicked() {
    if (!_myPlayer || isLocal()) return;
    the<Box_OtherPlayerProfile>().Show(*OV_Extensions::toPRPlayer(_myPlayer), false);
}

void Avater::onPlayerRefresh(bool) {
    if (isOwner() && isLocal()) return Money(PlayerUtility::GetPlayerCreditsLeft());
    // An empty text means that no amount has been shown yet, and a redraw would put one there too
    // early.
    if (!txtMoney->Text().empty()) showMoney();  // perhaps in another language
}

void Avater::OnSignalChanged(int milliseconds) {
    // The measured signal is this device's own, so it belongs to the owner's seat; the others
    // learn of it through SpeedChangedRPC.
    if (isOwner()) Speed(milliseconds);
}

// ---- the cards dealt to this seat

void Avater::AddCard(int cardIndex, const std::string& strCardType) {
    if (cardIndex < 0 || cardIndex >= std::ssize(_strCardTypes)) return;
    // A card already held in some slot is neither stored nor announced again, which lets
    // CheckFirstCards repeat cards that came before. While a slot is free, an empty name is
    // refused as well, because it equals that slot.
    if (std::ranges::find(_strCardTypes, strCardType) != _strCardTypes.end()) return;
    _curCardIndex = cardIndex;
    _strCardTypes[cardIndex] = strCardType;
    OnCardAdded(cardIndex, strCardType);
}

void Avater::CheckFirstCards() {
    auto* table = PhotonCardgameManager::instance();
    // An index of 1 or more means that the second card has come. With two first cards the loop
    // stores them at 0 and 1 and leaves the index at 1, so the next call returns here.
    if (!_myPlayer || _curCardIndex >= 1 || !table) return;
    int index = 0;
    for (auto& name : cardNames(table->GetFirstCards(_myPlayer->userId))) AddCard(index++, name);
}

void Avater::ClearCards() {
    _curCardIndex = 0;
    objFolded->Hide();
    the<Box_MyAvater>().HideFolded();
    // The names must go before the next deal: AddCard would take a card from the last round for a
    // duplicate and leave it out. _bFolded is not touched here, only the badges.
    _strCardTypes.fill({});
}
