/*
 * Gives each menu sound a method of its own. They all pass a stored clip name to the private play,
 * and started fills those names.
 */
#pragma once
#include "engine/engine.h"

// Plays a few named clips of a menu.
class MenuSoundUtility : public Script {
public:
    static MenuSoundUtility* instance() { return sceneSingleton<MenuSoundUtility>(); }

    void PlayButtonClickSound() { play(Snd_BtnClick); }
    void PlayButtonErrorSound() { play(Snd_Error); }
    void PlayCollectItem() { play(Snd_CollectItem); }
    void PlayPlaneExplosion() { play(Snd_Explosion); }
    void PlayGoThrough() { play(Snd_GoThrough); }

    void started() override;

    // Static, so all instances on a thread share one set, which outlasts any single scene object.
    inline static thread_local std::string Snd_BtnClick, Snd_Error, Snd_BackgroundMusic, Snd_CollectItem, Snd_Explosion,
        Snd_GoThrough;

private:
    static void play(const std::string& clip);
};
