#pragma once
#include "client/ui/TouchInfo.h"
#include "engine/engine.h"

// How often can one tap the screen in five seconds?
class GameTapTap : public Script {
public:
    static GameTapTap* instance() { return sceneSingleton<GameTapTap>(); }

    void StartGame();
    void EndGame() { bGameStarted = false; }
    void OnTap(const TouchInfo&);

    void enabled() override;
    void eachFrame() override;

    Ref<Label> txtTimer, txtScore;
    std::int32_t numTap = 0;
    bool bGameStarted = false;
    float timeLeft = 5;
};
