/*
 * On creation, asks GameResources about each effect by name and keeps the name in a static field,
 * or an empty string when the check fails.
 */
#include "client/ui/SoundLoader.h"

SCRIPT(SoundLoader, Script)

std::string SoundLoader::LoadAudioClip(const std::string& name) { return CheckAudioObject(name, name) ? name : ""; }

void SoundLoader::created() {
    // The fields are static and thread_local: what is stored here holds for all code on this
    // thread.
    SFX_ButtonClicked = LoadAudioClip("SFX_ButtonClicked");
    SFX_JewelHit = LoadAudioClip("SFX_JewelHit");
    SFX_Failed = LoadAudioClip("SFX_Failed");
    SFX_PickupA = LoadAudioClip("SFX_PickupA");
    SFX_PickupB = LoadAudioClip("SFX_PickupB");
    SFX_StartDiggingA = LoadAudioClip("SFX_StartDiggingA");
    SFX_StartDiggingB = LoadAudioClip("SFX_StartDiggingB");
    SFX_Success = LoadAudioClip("SFX_Success");
    SFX_TimeOut = LoadAudioClip("SFX_TimeOut");
    SFX_WrongPickup = LoadAudioClip("SFX_WrongPickup");
}
