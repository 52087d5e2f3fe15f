#pragma once
#include <string>

#include "client/ui/GameResources.h"
#include "engine/engine.h"

// Named clips of the diggers' game, loaded with the scene that has this component.
class SoundLoader : public Script {
public:
    inline static thread_local std::string ButtonClickSound, SFX_ButtonClicked, SFX_Failed, SFX_JewelHit, SFX_PickupA,
        SFX_PickupB, SFX_StartDiggingA, SFX_StartDiggingB, SFX_Success, SFX_TimeOut, SFX_WrongPickup;

    static std::string LoadAudioClip(const std::string& name);  // empty when there is none
    static constexpr auto CheckAudioObject = &GameResources::CheckAudioClip;

    void created() override;
};
