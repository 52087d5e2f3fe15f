#include "client/ui/GameResources.h"

#include "engine/sound/sound.h"

SCRIPT(GameResources, Script)

bool GameResources::CheckAudioClip(const std::string& clip, std::string_view name) {
    if (Sound::length(clip) > 0) return true;
    client().log(std::string(name) + " : Not Loaded");
    return false;
}

void GameResources::LoadAudioClips() {
    for (std::size_t i = 0; i < SFXs.size(); ++i) {
        const std::string name(nameOf(static_cast<SFXType>(i)));
        SFXs[i] = CheckAudioClip(name, name) ? name : "";
    }
}
