/*
 * Shows the local player's own place: money, timer, badges, speech and the name of the hand.
 * Show(Avater*) prepares it for a new seat, and onPlayerRefresh brings the money up to date.
 * Badges shown with pop hide by themselves, while score and folded stay until hidden. ShowWon and
 * ShowLost do more than draw: they report rank points to the back-end, count daily quests and play
 * a voice, and ShowWon also works out keys from the hand value the player has published. A second
 * call in a round would therefore count a second result.
 */
#include "client/table/Box_MyAvater.h"

#include "client/account/OV_Player.h"
#include "client/account/PlayerUtility.h"
#include "client/cards/AvaterCardManager.h"
#include "client/core/Asking.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/core/PlayerProfile.h"
#include "client/rewards/DailyQuestManager.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/table/Avater.h"
#include "client/table/Box_BellFound.h"
#include "client/table/Box_Emojis.h"
#include "client/table/EmojiAnimator.h"
#include "client/table/HandLabel.h"
#include "client/table/InGameHUDMenu.h"
#include "client/table/SpeechBubble.h"
#include "client/text/FontSelector.h"
#include "client/text/MyUtility.h"
#include "client/ui/AnimatedObject.h"
#include "client/ui/SoundManager.h"
#include "client/ui/UI_Image.h"
#include "client/ui/UI_ProgressBar.h"
#include "client/variants/Box_CardBet.h"

SCRIPT(Box_MyAvater, HUDBox, chipSpawnPoint, btnAvater, imgIcon, imgBadge, imgSticker, iconAvater, defaultBadge,
       placeholderSticker, imgCardRanking, progressBar, txtMoney, txtScores, txtFinalScores, txtChat, objEmoji,
       avaterCard, objMyTurn, objWon, objLost, objDraw, obj2X, obj3X, obj5X, objAuto, objFinalScores, objBetMoney,
       objMainAvaterBox, objScores, vipBadge, objDealer, objFolded, objChatMessage, objBackMyTurn, onAvater, onCheck,
       onDraw, onCatch)

// ---- set-up

void Box_MyAvater::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    OV_Events::onPlayerRefresh += {this, &Box_MyAvater::onPlayerRefresh};
}

void Box_MyAvater::Show(Avater* seat) {
    Show();
    callLater(0.5, [this] { ShowCanvas(); });
    if (!canvasGroup) client().log("Somwthing wrong with canvas group!");
    avater = seat;
    for (auto* badge : {objFolded.get(), objScores.get(), objDealer.get()})  // of the last table
        badge->HideInstant();
    btnAvater->object().scale = {1, 1};
    // The emoji starts at scale zero, out of sight until ShowEmoji plays one.
    objEmoji->object().scale = {0, 0};
    auto& player = GlobalVariables::Player();
    imgIcon->Show(MyUtility::ProfileIconURL(), iconAvater);
    imgBadge->Show(player.BadgeUrl(), defaultBadge);
    // Called by hand so that the money is there at once, without waiting for the event; the
    // argument is not used.
    onPlayerRefresh(true);
}

void Box_MyAvater::onAvater() { the<Box_Emojis>().Show(); }

void Box_MyAvater::onPlayerRefresh(bool) {
    the<InGameHUDMenu>().UpdatePlayerInfo();
    txtMoney->Text(MyUtility::GetBankerCurrency(PlayerUtility::GetPlayerCreditsLeft()));
}

// ---- timer

void Box_MyAvater::StartTimer(float timer, bool bBetting) {
    if (bBetting) the<Box_CardBet>().Show();
    // An earlier run would go on writing to the bar beside the new one.
    progressBar->object().cancelTweens();
    // While betting the bar is full one second early: a timer of 10 fills it in 9 seconds,
    // otherwise in 10.
    progressBar->object().tweenValue(0, 1, bBetting ? timer - 1 : timer,
                                     [this](float amount) { progressBar->SetAmount(amount); });
}

void Box_MyAvater::StopTimer() {
    // The tween goes first; it would overwrite the zero on its next step.
    progressBar->object().cancelTweens();
    progressBar->SetAmount(0);
}

// ---- badges

static void pop(AnimatedObject* badge) { badge->ScaleAndHide(2); }

static void quest(DailyQuestType type) { DailyQuestManager::AddCompletionToDailyQuest(type); }

static void play(SFXType sound) { the<SoundManager>().PlaySFX(sound); }

static std::string gameName() { return nameOf(GlobalVariables::gameType); }
static std::string venueName() { return nameOf(GlobalVariables::environment); }

static int keysOf(HandValue hand) {  // two pairs bring one, a straight flush seven
    // Integer division drops the last two digits: 300 gives 3 - 2 = 1 and 900 gives 9 - 2 = 7.
    // Below 300 the formula would reach zero or less, hence the guard.
    return hand < HandValue::TwoPairs ? 0 : static_cast<int>(hand) / 100 - 2;
}

void Box_MyAvater::ShowWon() {
    static constexpr double patience = 15;  // the next round may find others
    // The id is made here, outside the callable, so that each repeat of the request carries the
    // same one.
    const Reasons victory{"won", gameName(), "", OV_Config::GenerateUniqueID(20)};
    untilAnswered([victory] { return OV_Player::AddCustomData("me", victory, "rank_points", 1); }, patience).letGo();
    pop(objWon);
    quest(DailyQuestType::tamrel_win);

    const auto published = PlayerKey::HandValue(rooms().me());
    // HighCard is the start value, which brings neither keys nor a quest.
    auto hand = HandValue::HighCard;
    parseAnyCase(published, hand);
    keysFound = keysOf(hand);
    if (keysFound > 0) {
        the<Box_BellFound>().Show(keysFound);
        const Reasons why{gameName(), venueName(), "no_commision", OV_Config::GenerateUniqueID(20)};
        // The keys get an id of their own, apart from the victory. Their number is copied into the
        // callable, since the request runs on after this method and keysFound may change in the
        // next round.
        const auto ask = [why, keys = keysFound] { return OV_Player::AddValues("me", why, "keys", keys); };
        untilAnswered(ask, patience).letGo();
    }
    static constexpr SFXType voices[] = {SFXType::SFX_VoiceOver_Win01, SFXType::SFX_VoiceOver_Win02,
                                         SFXType::SFX_VoiceOver_Win03};
    // Indices run from 0 to 2, so the bound 3 is exclusive and has to follow the length of the
    // list.
    play(voices[client().randomInt(0, 3)]);
    AssignDailyQuests(hand);
    PlayerProfile::GoldChestPoint = PlayerProfile::GoldChestPoint + 1;
}

void Box_MyAvater::ShowLost() {
    const bool folded = PlayerKey::Folded(rooms().me());
    // Folding costs no rank point. Otherwise a loss takes one only above 20: 21 falls to 20, and
    // 20 stays.
    if (!folded && OV_Utility::ParseInt(GlobalVariables::Player().custom_data, "rank_points") > 20)
        OV_Player::AddCustomData("me", {"lost", gameName(), venueName()}, "rank_points", -1).letGo();
    // Badge, quest and voice come for a folded player as well.
    pop(objLost);
    quest(DailyQuestType::tamrel_lose);
    static constexpr SFXType voices[] = {SFXType::SFX_VoiceOver_Lose01, SFXType::SFX_VoiceOver_Lose02,
                                         SFXType::SFX_VoiceOver_Lose03};
    play(voices[client().randomInt(0, 3)]);
}

void Box_MyAvater::ShowDraw() { pop(objDraw); }

void Box_MyAvater::Show2X() {
    pop(obj2X);
    quest(DailyQuestType::shan_koe_mee_2x);
}

void Box_MyAvater::Show3X() {
    pop(obj3X);
    quest(DailyQuestType::shan_koe_mee_3x);
}

void Box_MyAvater::Show5X() {
    pop(obj5X);
    quest(DailyQuestType::shan_koe_mee_5x);
}

void Box_MyAvater::ShowAuto() {
    client().log("My Avater Auto");
    pop(objAuto);
    quest(DailyQuestType::shan_koe_mee_auto);
}

void Box_MyAvater::ShowBetMoney() { pop(objBetMoney); }
void Box_MyAvater::ShowBadge() { pop(vipBadge); }
void Box_MyAvater::ShowDealer() { pop(objDealer); }
void Box_MyAvater::ShowMyTurn() { pop(objMyTurn); }
void Box_MyAvater::ShowMainAvaterBox() { pop(objMainAvaterBox); }

void Box_MyAvater::ShowScores(int scores) {
    txtScores->Text(std::to_string(scores));
    objScores->Show();
}

void Box_MyAvater::HideScores() { objScores->Hide(); }

// The folded mark appears on the badge and, if the large row is there, on its cards.
void Box_MyAvater::ShowFolded() {
    objFolded->Show();
    if (avaterCard) avaterCard->ShowFolded();
}

void Box_MyAvater::HideFolded() { objFolded->Hide(); }

void Box_MyAvater::ShowEmoji(int type) { objEmoji->Play(type); }

void Box_MyAvater::ShowChatMessage(const std::string&, const std::string& message, const std::string&,
                                   const std::string& sticker_url) {
    // Only the text and the sticker URL matter here; the two ids are ignored. The bubble is a
    // short-lived helper over the parts of this box.
    SpeechBubble{objChatMessage, txtChat, objBackMyTurn, imgSticker, placeholderSticker}.Show(message, sticker_url);
}

void Box_MyAvater::ShowFinalScores(const std::string& strFinalScores) {
    txtFinalScores->SetText(handText(strFinalScores));
    pop(objFinalScores);
    showRanking(*imgCardRanking, strFinalScores);
    // hand has no value until the parse succeeds, so it is read only then; any other text is shown
    // without a voice.
    if (HandValue hand; parseAnyCase(strFinalScores, hand)) AssignRanking(hand);
}

// Its name is read out.
void Box_MyAvater::AssignRanking(HandValue handvalue) {
    // There is no default: a value outside these nine plays nothing.
    switch (handvalue) {
        case HandValue::HighCard:
            return play(SFXType::SFX_VoiceOver_HighCard);
        case HandValue::Pair:
            return play(SFXType::SFX_VoiceOver_OnePair);
        case HandValue::TwoPairs:
            return play(SFXType::SFX_VoiceOver_TwoPairs);
        case HandValue::ThreeOfAKind:
            return play(SFXType::SFX_VoiceOver_ThreeOfAKind);
        case HandValue::Straight:
            return play(SFXType::SFX_VoiceOver_Straight);
        case HandValue::Flush:
            return play(SFXType::SFX_VoiceOver_Flush);
        case HandValue::FullHouse:
            return play(SFXType::SFX_VoiceOver_FullHouse);
        case HandValue::FourOfAKind:
            return play(SFXType::SFX_VoiceOver_FourOfAKind);
        case HandValue::StraightFlush:
            return play(SFXType::SFX_VoiceOver_StraightFlush);
    }
}

void Box_MyAvater::AssignDailyQuests(HandValue handvalue) {
    using enum DailyQuestType;
    // Tamrel has its own set of quests; every other game counts towards the poker ones.
    const bool tamrel = game().bTamrel;
    switch (handvalue) {
        case HandValue::TwoPairs:
            return quest(tamrel ? tamrel_two_pairs : poker_two_pairs);
        case HandValue::ThreeOfAKind:
            return quest(tamrel ? tamrel_three_of_a_kind : poker_three_of_a_kind);
        case HandValue::Straight:
            return quest(tamrel ? tamrel_straight : poker_straight);
        case HandValue::Flush:
            return quest(tamrel ? tamrel_flush : poker_flush);
        case HandValue::FullHouse:
            return quest(tamrel ? tamrel_full_house : poker_full_house);
        case HandValue::FourOfAKind:
            return quest(tamrel ? tamrel_four_of_a_kind : poker_four_of_a_kind);
        case HandValue::StraightFlush:
            return quest(tamrel ? tamrel_royal_straight : poker_royal_straight);
        // High card and pair have no quest.
        default:
            return;
    }
}

// The hand value is not used; the row works out its active cards itself.
void Box_MyAvater::ShowActiveCards(HandValue) { avaterCard->CalculateActiveCards(true); }
