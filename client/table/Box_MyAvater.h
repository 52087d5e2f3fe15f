#pragma once
#include "client/cards/PokerHand.h"
#include "client/ui/HUDBox.h"

class AnimatedObject;
class Avater;
class AvaterCard;
class EmojiAnimator;
class UI_Image;
class UI_ProgressBar;

// The local player's own place at the table: its picture, money, timer, badges and large cards.
class Box_MyAvater : public HUDBox {
public:
    static Box_MyAvater* instance() { return sceneSingleton<Box_MyAvater>(); }

    void OnScriptEnable() override;
    using HUDBox::Show;
    void Show(Avater* avater);
    void onAvater();
    void onPlayerRefresh(bool);

    void StartTimer(float timer, bool bBetting);
    void StopTimer();

    // ---- decisions of the card games
    void ShowDecisions();
    void HideDecisions();
    void ShowDealerDecisions();
    void HideDealerDecisions();
    void InitialiseDecisions();
    void CheckButtons() {}
    void onCheck();
    void onDraw();
    void onCatch();
    void ShowActiveCards(HandValue);

    // ---- badges
    void ShowWon();   // also records the win, its keys and quests
    void ShowLost();  // also records the loss
    void ShowDraw();
    void Show2X();
    void Show3X();
    void Show5X();
    void ShowAuto();
    void ShowBetMoney();
    void ShowScores(int scores);  // until they are hidden
    void HideScores();
    void ShowBadge();
    void ShowDealer();
    void ShowMyTurn();
    void ShowMainAvaterBox();
    void ShowFolded();
    void HideFolded();
    void ShowEmoji(int type);
    void ShowChatMessage(const std::string& user_id, const std::string& message, const std::string& sticker_id,
                         const std::string& sticker_url);
    void ShowFinalScores(const std::string& strFinalScores);
    void AssignRanking(HandValue handvalue);
    void AssignDailyQuests(HandValue);

    Ref<Avater> avater;
    int keysFound = 0;  // in the last round won
    Ref<SceneObject> chipSpawnPoint;
    Ref<UI_Button> btnAvater;
    Ref<UI_Image> imgIcon, imgBadge, imgSticker;
    std::string iconAvater, defaultBadge, placeholderSticker;
    Ref<Picture> imgCardRanking;
    Ref<UI_ProgressBar> progressBar;
    Ref<FontSelector> txtMoney, txtScores, txtFinalScores, txtChat;
    Ref<EmojiAnimator> objEmoji;
    Ref<SceneObject> objBackMyTurn;  // the plate behind what is said
    Ref<AvaterCard> avaterCard;      // the large row
    Ref<AnimatedObject> objMyTurn, objWon, objLost, objDraw, obj2X, obj3X, obj5X, objAuto, objFinalScores, objBetMoney,
        objMainAvaterBox, objScores, vipBadge, objDealer, objFolded, objChatMessage;
};
