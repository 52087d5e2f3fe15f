#pragma once
#include <memory>
#include <string>

// Plays the clips of assets/sounds by name. Without a sound card nothing is heard, and everything else goes on.
class Sound {
public:
    // One that is heard, if this machine has a sound card.
    static std::unique_ptr<Sound> open();
    virtual ~Sound() = default;

    // In seconds; 0: there is no clip of this name.
    static double length(const std::string& clip);

    // Any number of effects sound together.
    virtual void play(const std::string& /*clip*/, float /*volume*/ = 1) {}

    virtual void playMusic(const std::string& /*clip*/) {}  // from its start, again and again
    virtual void pauseMusic(bool) {}
    virtual void setMusicVolume(float) {}
    virtual void setMusicPitch(float) {}  // 2: an octave higher and twice as fast; it starts anew
};
