#pragma once
#include "client/variants/TableQuestion.h"
#include "online/rooms/RoomClient.h"

class FontSelector;
class UI_Slider;

// The player's answer in a betting round: accept, raise, go all in or fold. Who has nothing left is answered for.
class Box_TamrelRaise : public TableQuestion {
public:
    static Box_TamrelRaise* instance() { return sceneSingleton<Box_TamrelRaise>(); }

    using TableQuestion::Hide;
    using TableQuestion::Show;
    void Show(const Player& curPlayer, bool bRaised);

    void onSliderChanged(float value);
    void onAccept();
    void AcceptDelay();
    void onRaiseDouble();
    void onAllIns();
    void onFold();  // also when the time is over

    Routine DoAIBehaviours();  // of a bot

    Ref<FontSelector> txtMoney, txtRaiser, txtRaiseMoney;
    Ref<UI_Slider> slider;  // counts stakes
    Ref<UI_Button> btnAccept, btnRaiseDouble, btnAllIns, btnFold;
    int maxSliderSteps = 30;

private:
    enum class Answer { None, Accept, Fold, Raise, Strongest };

    void AnswerWithoutMoney(std::int64_t bet);
    void SetUpRaise(std::int64_t bet);
    void ShowBet(std::int64_t bet, bool bRaised);
    void Bet(std::int64_t payment, std::int64_t level, const char* reason, bool bRaises);
    Answer Think(int& steps) const;
};
