/*
 * Declares the script behind one seat: observable values, turn and bet timers, round badges,
 * results, chat and gifts. A setter stores its value and then calls the matching change hook, so a
 * hook already reads the new value. Round actions come in pairs: the action itself, and an RPC
 * handler of the same name that calls the action again with `bRemote` on, where nothing more is
 * sent. The timers share `bProgressShowing` and one progress bar, and running out of time leads to
 * a default decision before the timer is stopped.
 */
#pragma once
#include <array>
#include <chrono>

#include "client/cards/PokerHand.h"
#include "engine/engine.h"
#include "engine/scene/event.h"
#include "online/rooms/RoomClient.h"

class AnimatedObject;
class AvaterCard;
class Box_MyAvater;
class EmojiAnimator;
class FontSelector;
class OV_IngameGift;
class OV_Player;
class UI_Button;
class UI_Image;
class UI_ProgressBar;
struct SpeechBubble;

// One player's seat. The seated client makes it, so there is one copy on every client of the room: the owner's copy is
// the source of truth and repeats its changes to the others, which only show them.
// An operation with `bRemote` off runs on the owner's copy: it shows itself on the local player's own box and tells the
// others; with `bRemote` on it shows itself on this seat.
class Avater : public Script {
public:
    // ---- what the seat shows
    const Player& myPlayer() const { return _myPlayer; }
    void myPlayer(Player player);  // also of its card row
    // Also false while there is no view, so callers can ask this without checking `view` first.
    bool isOwner() const { return view && view->isMine(); }

    int Speed() const { return _speed; }  // round trip in milliseconds
    // The comma runs the store before the hook. The old value is not compared, so setting the same
    // speed again runs the hook again; the setters below work alike.
    void Speed(int value) { _speed = value, OnSpeedChanged(); }
    const std::string& Role() const { return _role; }
    void Role(std::string value) { _role = std::move(value), OnRoleChanged(); }
    const std::string& Name() const { return _playerName; }
    void Name(std::string value) { _playerName = std::move(value), OnNameChanged(); }
    const std::string& PictureURL() const { return _picture_url; }
    void PictureURL(std::string value) { _picture_url = std::move(value), OnPictureURLChanged(); }
    const std::string& ChatMessage() const { return _strChatMessage; }
    void ChatMessage(std::string value) { _strChatMessage = std::move(value), OnChatMessageChanged(); }
    const std::string& FinalScores() const { return _strFinalScores; }
    void FinalScores(std::string value) { _strFinalScores = std::move(value), OnFinalScoreChanged(); }
    int Scores() const { return _scores; }
    void Scores(int value) { _scores = value, OnScoresChanged(); }
    int CurCardIndex() const { return _curCardIndex; }
    void CurCardIndex(int value) { _curCardIndex = value, OnCurCardIndexChanged(); }
    std::int64_t Money() const { return _money; }
    void Money(std::int64_t value) { _money = value, OnMoneyChanged(); }
    std::int64_t BetMoney() const { return _betmoney; }
    void BetMoney(std::int64_t value) { _betmoney = value, OnBetMoneyChanged(); }
    bool Dealer() const { return _bDealer; }
    void Dealer(bool value) { _bDealer = value, OnDealerChanged(); }
    bool VIP() const { return _bVIP; }
    void VIP(bool value) { _bVIP = value, OnVIPStatusChanged(); }
    bool Folded() const { return _bFolded; }
    void Folded(bool value) { _bFolded = value, OnFoldConditionChanged(); }
    bool Active() const { return _bActive; }
    void Active(bool value) { _bActive = value, OnActiveChanged(); }
    // Five entries, so an index into it has to be 0 to 4. It is a reference to the seat's own
    // array, so a caller who needs the state of one moment has to copy it.
    const std::array<std::string, 5>& CardTypes() const { return _strCardTypes; }

    // A listener gets the seat and not the new value; it reads the value through the getters.
    Event<Avater*> SpeedChanged, RoleChanged, NameChanged, PictureURLChanged, ScoresChanged, MoneyChanged,
        BetMoneyChanged, FinalScoreChanged, ChatMessageChanged, CurCardIndexChanged, VIPStatusChanged,
        FoldConditionChanged, ActiveChanged, DealerChanged, CardsAdded;

    // Virtual, so a derived seat can change how it reacts while the setters above stay as they
    // are.
    virtual void OnSpeedChanged();
    virtual void OnRoleChanged();
    virtual void OnNameChanged();
    virtual void OnPictureURLChanged();
    virtual void OnScoresChanged();
    virtual void OnMoneyChanged();
    virtual void OnBetMoneyChanged();
    virtual void OnFinalScoreChanged();
    virtual void OnChatMessageChanged();
    virtual void OnCurCardIndexChanged();
    virtual void OnVIPStatusChanged();
    virtual void OnFoldConditionChanged();
    virtual void OnActiveChanged();
    virtual void OnDealerChanged();
    virtual void OnCardAdded(int cardIndex, const std::string& strCardType);

    // ---- life
    void enabled() override;
    // The engine's call is only passed on to the virtual `Started`, which a derived seat can
    // override.
    void started() override { Started(); }
    // Called with `away` on when the app is left and off when it comes back; the two calls are
    // tied together by `pausedTime`.
    void paused(bool away) override;
    virtual void Started();
    virtual void Show();
    virtual void CheckActive();
    virtual void UpdatePlayerInfo();
    void UpdateMyPlayerInfo();
    void CheckDealer();
    void ApplyFold();
    void onAvaterClicked();
    void onPlayerRefresh(bool);
    void OnSignalChanged(int milliseconds);

    // ---- the cards dealt to this seat, by name
    void AddCard(int cardIndex, const std::string& strCardType);
    void CheckFirstCards();
    void ClearCards();

    // ---- timers and what happens when they run out
    void StartTimer(bool bRemote);  // 12 s to decide
    void PlaceBet(bool bRemote);    // 15 s to bet
    void StopTimer(bool bRemote);
    // `amount` is the share of the time used up: 0 at the start, 1 when it is over.
    void onProgressUpdate(float amount);
    // Reached in two ways: when the turn timer has run its length, and from `paused` after a long
    // absence, when a timer need not be running at all.
    void onProgressComplete();
    void onPlaceBetProgressComplete();
    void RollTheDice();
    void AutoDecideRound();
    void AutoDecidePlaceBet();
    // Waits before it acts, so the player is taken by value and stays valid after the caller has
    // returned.
    virtual Routine AutokickBehavior(Player playerToKick);

    // ---- badges
    void ShowFold(bool bRemote);
    void HideFold(bool bRemote);
    // Does nothing on a seat that is not active, and the same goes for hiding them.
    void ShowScores(int scores, bool bRemote);
    void HideScores(bool bRemote);
    // By value, because the text is turned into lower case before it is used and sent.
    void ShowFinalScores(std::string strFinalScores, bool bRemote);
    void ShowWon(bool bRemote);
    void ShowLost(bool bRemote);
    void ShowDraw(bool bRemote);
    void Show2X(bool bRemote);
    void Show3X(bool bRemote);
    void Show5X(bool bRemote);
    void ShowAuto(bool bRemote);
    void ShowDealerStatus(bool bRemote);
    void ShowBetMoney(std::int64_t money, bool bRemote);
    void HideBetMoney(bool /*bRemote*/) {}

    // ---- results
    void CalculateWinLost(const std::vector<Player>& winnerList);
    // Expects the strongest hand first, since the others are measured against the front one.
    void CalculateWinLostTamrel(const std::vector<PokerHandComparer>& winnersList);
    void CalculateWinLostBlackJack(const Player& dealer);
    void ShowWinLostShanKoeMee(const Player& dealer);

    // ---- emojis, chat, gifts
    void ShowEmoji(int type, bool bRemote);
    void ShowChatMessage(const std::string& user_id, const std::string& message, const std::string& sticker_id,
                         const std::string& sticker_url, bool bRemote);
    // Has no `bRemote`: the message goes to all clients, the sender's too, and the gift is drawn
    // only when it arrives.
    void SendGiftToEveryone(const OV_IngameGift& ingameGift);

    // ---- from the seat's owner
    void SpeedChangedRPC(std::int32_t speed);
    void NameChangedRPC(std::string name);
    void PictureURLChangedRPC(std::string url);
    void ScoresChangedRPC(std::int32_t scores);
    // 64 bits wide like `_money`; an amount such as 3,000,000,000 would not fit the 32 bits that
    // scores are sent in.
    void MoneyChangedRPC(std::int64_t money);
    void FinalScoresChangedRPC(std::string finalScores);
    void ChatMessageChangedRPC(std::string message);
    void FoldConditionChangedRPC(bool folded);
    void ActiveChangedRPC(bool active);
    void DealerChangedRPC(bool dealer);
    void OnCardAddedRPC(std::int32_t cardIndex, std::string strCardType);
    virtual void RequestPlayerInfoRPC();
    virtual void UpdatePlayerInfoRPC(Player player);
    void StartTimerRPC();
    void PlaceBetRPC();
    void StopTimerRPC();
    void ShowFoldRPC();
    void HideFoldRPC();
    void ShowScoresRPC(std::int32_t scores);
    void HideScoresRPC();
    void ShowFinalScoresRPC(std::string strFinalScores);
    void ShowWonRPC();
    void ShowLostRPC();
    void ShowDrawRPC();
    void Show2XRPC();
    void Show3XRPC();
    void Show5XRPC();
    void ShowAutoRPC();
    void ShowDealerStatusRPC();
    void ShowEmojiRPC(std::int32_t type);
    void ShowChatMessageRPC(std::string user_id, std::string message, std::string sticker_id, std::string sticker_url);
    // `avaterPosition` is a place at the unturned table, so each receiver has to convert it to its
    // own screen.
    void SendGiftToEveryoneRPC(Player sender, Vec3 avaterPosition, std::string strGiftInfo);

    // ---- parts
    Own<NetObjectView> view{this};
    // -1 means no seat index yet. `AvaterManager::TurnTable` leaves the table alone for a negative
    // index.
    int slotIndex = -1;
    // Set by `runTimer` and cleared by `StopTimer`. It is still set while the time-out is handled,
    // which `RollTheDice` depends on.
    bool bProgressShowing = false;  // a timer runs
    // The manager finds the seat's place by comparing this with its own anchors, so it has to be
    // one of them.
    Ref<SceneObject> anchor;        // the place at the table that it hangs under
    Own<AvaterCard> avaterCard{this};
    Ref<UI_Button> btnAvater;
    Ref<UI_Image> imgIcon, imgBadge, imgSticker;
    std::string iconAvater, placeholderBadge, placeholderSticker;
    Ref<FontSelector> txtName, txtMoney, txtScores, txtChat, txtFinalScores;
    Ref<Label> txtSpeed;
    Ref<UI_ProgressBar> progressBar;
    Ref<SceneObject> objCoin, objGem, objBackMyTurn, objBackAvater, objAvaterInfo;
    Ref<EmojiAnimator> objEmoji;
    Ref<AnimatedObject> objMyTurn, objWon, objLost, objDraw, obj2X, obj3X, obj5X, objAuto, objFinalScores, objMoney,
        backName, objYoureHere, objScores, vipBadge, objDealer, objFolded;
    Ref<Picture> imgCardRanking;

private:
    // Asks who sits here, while `isOwner` asks who owns the network object. False while the seat
    // has no player.
    bool isLocal() const { return _myPlayer && _myPlayer == rooms().me(); }
    // Sends only from the owner's copy, so an action may call it on any copy without a message
    // being repeated. The sender itself is left out, so whatever it should see has to be shown
    // before or after this call.
    template <auto RPC, class... A>
    void tellOthers(A&&... arguments) {
        if (isOwner()) send<RPC>(*view, Targets::others, std::forward<A>(arguments)...);
    }
    void startOwner();
    void showMoney();
    void showActive();
    void showFace();
    void showDealer();
    void showSpeed();
    // `end` is the member function to call once the time is over; it is not called if the timer is
    // stopped early.
    void runTimer(float seconds, void (Avater::*end)());
    bool playsThisRound() const;
    // Put together anew from the seat's parts at each call, so it holds nothing between calls.
    SpeechBubble Bubble() const;
    // The body is in Avater_badges.cpp, so it can only be used there: another source file would
    // have no definition to instantiate.
    template <auto RPC>
    void showBadge(AnimatedObject* onTheSeat, void (Box_MyAvater::*onTheBox)(), bool bRemote);

    // Empty while nobody is known for the seat. Timers and results test it first and do nothing
    // without it.
    Player _myPlayer;
    std::string _role, _playerName, _picture_url, _strChatMessage, _strFinalScores;
    int _scores = 0, _curCardIndex = 0, _speed = 0;
    std::int64_t _money = 0, _betmoney = 0;
    bool _bDealer = false, _bVIP = false, _bFolded = false, _bActive = false;
    std::array<std::string, 5> _strCardTypes;
    // Wall-clock time of leaving the app, so the time during which the app is suspended counts as
    // well.
    std::chrono::system_clock::time_point pausedTime;
};
