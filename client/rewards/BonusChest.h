#pragma once
#include "client/core/BaseProfile.h"
#include "client/core/OV_Resource.h"
#include "client/rewards/BonusTime.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

// A chest on the hub. It opens again some hours after the last time, and shows what adds to its prize.
class BonusChest : public Script {
public:
    void enabled() override;
    void CheckBonus();
    void CheckRemainingTime(DateTime lastDate);
    void ReduceTime();
    void onChest();

    std::string defaultSprite;
    Ref<UI_Button> btnChest;
    Ref<FontSelector> txtTime;
    Ref<SceneObject> objReady;  // shown while it can be opened
    bool bCanClaim = false;
    std::int32_t remainingSecs = 0;

protected:
    struct Kind {
        BonusTime time;            // of the last opening
        std::chrono::hours pause;  // until the next
        const char* pictureURL;    // in the custom data
        const char* readyID;       // shown in place of the time left
        const char* reminderID;
    };
    explicit BonusChest(Kind kind) : kind(kind) {}
    virtual UI_Image* Image() const = 0;
    virtual bool HasPoints() const { return true; }
    virtual void AskForPoints() {}
    virtual void Opened() = 0;  // pays the prize

    void ShowTime();

private:
    Task<> Open();
    bool PayBegun();

    const Kind kind;
    // The time of an opening, until the player's data tells of it: the answer may be lost, or the app may end before
    // it.
    const SavedByPlayer<std::string> begun{kind.time.key};
    bool bOpening = false;
};
