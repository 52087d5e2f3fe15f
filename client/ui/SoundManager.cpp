/*
 * Passes music and effects on to the client's sound player under the player's settings. For music,
 * created applies mute and volume once, and the two messages heard from enabled onwards apply
 * later changes. Effects read their settings at each call, and PlaySFX goes through PlayAudioClip,
 * so the same tests hold for both.
 */
#include "client/ui/SoundManager.h"

#include "client/core/GlobalVariables.h"
#include "client/core/PlayerProfile.h"
#include "client/ui/GameResources.h"
#include "client/ui/Messenger.h"
#include "engine/sound/sound.h"

SCRIPT(SoundManager, Script, curBackgroundMusic)

void SoundManager::created() {
    client().sound->playMusic(curBackgroundMusic);
    MuteSound(PlayerProfile::MuteMusic);
    SetVolume(PlayerProfile::VolumeMusic);
}

void SoundManager::enabled() {
    Messenger<bool>::AddListener("ChangeMusic", {this, &SoundManager::OnChangeMusic});
    Messenger<float>::AddListener("OnMusicVolumeChanged", {this, &SoundManager::OnMusicVolumeChanged});
}
// The value sent is ignored: PlayerProfile::MuteMusic has to be changed before the message goes
// out.
void SoundManager::OnChangeMusic(bool) { MuteSound(PlayerProfile::MuteMusic); }
void SoundManager::OnMusicVolumeChanged(float volume) { SetVolume(volume); }

void SoundManager::PlaySFX(SFXType type, Vec3 position, float volume) {
    const auto index = static_cast<std::size_t>(type);
    // A type beyond the end of the list plays nothing, and so does any type while the list is
    // empty.
    if (index < GameResources::SFXs.size()) PlayAudioClip(GameResources::SFXs[index], position, volume);
}

bool SoundManager::PlayAudioClip(const std::string& clip, Vec3, float volume) {
    if (clip.empty() || PlayerProfile::MuteSFX) return false;
    // The volumes multiply: 0.5 asked for at a profile volume of 0.8 plays at 0.4.
    client().sound->play(clip, volume * PlayerProfile::VolumeSFX);
    return true;
}

void SoundManager::PauseMusic() { client().sound->pauseMusic(true); }
void SoundManager::ResumeMusic() { client().sound->pauseMusic(false); }
// Muting is the same call as PauseMusic, with no state of its own, so ResumeMusic ends a mute as
// well.
void SoundManager::MuteSound(bool bMute) { client().sound->pauseMusic(bMute); }
void SoundManager::SetVolume(float volume) { client().sound->setMusicVolume(volume); }
void SoundManager::SetPitch(float pitch) { client().sound->setMusicPitch(pitch); }

void SoundManager::ChangeBackgroundMusic(const std::string& clip, bool) {
    // A request under bSoundMute is dropped, not kept for later: curBackgroundMusic still names
    // the old clip.
    if (GlobalVariables::bSoundMute) return;
    curBackgroundMusic = clip;
    client().sound->playMusic(clip);
}

void SoundManager::PlayEndingMusic(const std::string& clip) {
    if (GlobalVariables::bSoundMute) return;
    PauseMusic();
    client().sound->play(clip);
}
