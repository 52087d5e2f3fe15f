#pragma once
#include "client/ui/SFXType.h"
#include "engine/engine.h"

// The one player of music and effects. Any number of effects sound together; nothing stops one early.
class SoundManager : public Script {
public:
    static SoundManager* instance() { return sceneSingleton<SoundManager>(); }

    void PlaySFX(SFXType type, Vec3 position = {}, float volume = 1);
    // False when effects are muted or there is no such clip. The position is where it comes from: nothing hears it yet.
    bool PlayAudioClip(const std::string& clip, Vec3 position = {}, float volume = 1);

    void PauseMusic();
    void ResumeMusic();
    void MuteSound(bool bMute);  // the music
    void SetVolume(float volume);
    void SetPitch(float pitch);
    void ChangeBackgroundMusic(const std::string& clip, bool bIncludeIntro);
    void PlayEndingMusic(const std::string& clip);

    void OnChangeMusic(bool);
    void OnMusicVolumeChanged(float volume);

    void created() override;
    void enabled() override;

    std::string curBackgroundMusic = "MenuMusic";
};
