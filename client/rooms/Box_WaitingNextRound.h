#pragma once
#include "client/ui/HUDBox.h"

struct WebRequest;

// For who came while a round was played: invite friends meanwhile, or leave.
class Box_WaitingNextRound : public HUDBox {
public:
    static Box_WaitingNextRound* instance() { return sceneSingleton<Box_WaitingNextRound>(); }

    using HUDBox::Show;
    void Show() override;
    void onInviteFriends();
    void onInviteResult(const std::vector<std::string>& invited);
    void callbackUpdateCreditsFBInvite(const WebRequest& request);
    void onLeaveGame();
    void onMessageBoxOKClicked(int returnedCode);

    Ref<UI_Button> btnInviteFriends, btnLeaveGame;

private:
    void AskToLeave();
    std::int64_t bankNamed = 0;  // by the question
    Task<> PayInvitations(int coins);
    int bonus = 0;  // for the last invitation
};
