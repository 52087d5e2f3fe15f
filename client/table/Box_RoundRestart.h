#pragma once
#include "client/ui/HUDBox.h"

struct WebRequest;

// The countdown between two rounds. At its end the master's client starts the next one.
class Box_RoundRestart : public HUDBox {
public:
    static Box_RoundRestart* instance() { return sceneSingleton<Box_RoundRestart>(); }

    using HUDBox::Show;
    void Show() override;
    using HUDBox::Hide;
    void Hide() override;
    Routine StartRoundTimer();
    void callbackCreateRound(const WebRequest&);
    void Stop();  // no round follows: the player leaves

    Ref<FontSelector> txtTimer;

private:
    bool bCounts = false;
    void ClearTable();
    void JoinRound();
    void StartRound();
};
