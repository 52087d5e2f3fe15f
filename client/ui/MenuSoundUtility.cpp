/*
 * Looks up the menu's clips by name when the scene starts and plays them on request.
 */
#include "client/ui/MenuSoundUtility.h"

#include "client/ui/SoundLoader.h"
#include "engine/sound/sound.h"

SCRIPT(MenuSoundUtility, Script)

void MenuSoundUtility::started() {
    Snd_BtnClick = SoundLoader::LoadAudioClip("Click");
    Snd_Error = SoundLoader::LoadAudioClip("Error");
    Snd_BackgroundMusic = SoundLoader::LoadAudioClip("MenuMusic");
    Snd_CollectItem = SoundLoader::LoadAudioClip("CollectItem");
    Snd_Explosion = SoundLoader::LoadAudioClip("Explosion");
    Snd_GoThrough = SoundLoader::LoadAudioClip("GoThrough");
}

void MenuSoundUtility::play(const std::string& clip) {
    // A name is empty until started has run; such a call stays silent.
    if (!clip.empty()) client().sound->play(clip);
}
