/*
 * Fills the tables of sounds and particles with the names that the engine can find, so that an
 * enum value used as index gives either a usable name or an empty string.
 */
#include "client/ui/GameResources.h"

#include "engine/drawing/pictures.h"
#include "engine/interface/layouts.h"
#include "engine/sound/sound.h"

SCRIPT(GameResources, Script)

static bool check(bool bLoaded, std::string_view name) {
    if (!bLoaded) client().log(std::string(name) + " : Not Loaded");
    return bLoaded;
}
bool GameResources::CheckAudioClip(const std::string& clip, std::string_view name) {
    // A clip counts as present only if its length is above 0.
    return check(Sound::length(clip) > 0, name);
}
bool GameResources::CheckObject(const std::string& object, std::string_view name) {
    return check(hasPicture(object) || hasLayout(object), name);
}

void GameResources::LoadAudioClips() {
    for (std::size_t i = 0; i < SFXs.size(); ++i) {
        // The name of the enum value is also the name of the clip, so renaming a value makes it
        // look for another sound.
        const auto name = nameOf(static_cast<SFXType>(i));
        SFXs[i] = CheckAudioClip(name, name) ? name : "";
    }
}

void GameResources::LoadParticleEffects() {
    for (std::size_t i = 0; i < Particles.size(); ++i) {
        const auto name = nameOf(static_cast<ParticleType>(i));
        Particles[i] = CheckObject(name, name) ? name : "";
    }
}
