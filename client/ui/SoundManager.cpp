#include "client/ui/SoundManager.h"

SCRIPT(SoundManager, Script)

void SoundManager::created() { NOT_BUILT(); }
void SoundManager::enabled() { NOT_BUILT(); }
void SoundManager::disabled() { NOT_BUILT(); }
void SoundManager::PlaySFX(SFXType, Vec3, float) { NOT_BUILT(); }
SceneObject* SoundManager::PlayAudioClip(const std::string&, Vec3, float) { NOT_BUILT(nullptr); }
void SoundManager::PauseMusic() { NOT_BUILT(); }
void SoundManager::ResumeMusic() { NOT_BUILT(); }
void SoundManager::MuteSound(bool) { NOT_BUILT(); }
void SoundManager::SetVolume(float) { NOT_BUILT(); }
void SoundManager::SetPitch(float) { NOT_BUILT(); }
void SoundManager::ChangeBackgroundMusic(const std::string&, bool) { NOT_BUILT(); }
void SoundManager::PlayEndingMusic(const std::string&) { NOT_BUILT(); }
void SoundManager::OnChangeMusic(bool) { NOT_BUILT(); }
void SoundManager::OnMusicVolumeChanged(float) { NOT_BUILT(); }
