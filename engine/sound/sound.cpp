/*
 * Plays effects and music through SDL_mixer and reads clip lengths straight from the files.
 * Effects are loaded once and kept until the card closes. Music takes one of two ways: at pitch 1
 * it is streamed, at any other pitch it is resampled as a whole and looped on a reserved channel.
 * Pausing and volume therefore address both ways at once.
 */
#include "engine/sound/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <iostream>
#include <map>
#include <utility>

#include "engine/storage/files.h"
#include "engine/storage/folders.h"

static std::string fileOf(const std::string& clip) { return assetPath("sounds/" + clip + ".ogg"); }

// Read from the file, so that times are the same with and without a sound card: the last page of an Ogg stream says how
// many samples there were, the first how many make a second.
static double readLength(const std::string& clip) {
    const std::string bytes = readFile(fileOf(clip));
    const auto first = bytes.find("\1vorbis"), last = bytes.rfind("OggS");
    // The rate follows the 7 bytes of the mark, 4 of version and 1 of channels: 12. The sample
    // count follows "OggS" and 2 single bytes: 6. So 88200 samples at a rate of 44100 give 2
    // seconds.
    constexpr std::size_t rateAt = 12, samplesAt = 6;
    if (first == bytes.npos || last == bytes.npos || first + rateAt + 4 > bytes.size() ||
        last + samplesAt + 8 > bytes.size())
        return 0;
    std::uint32_t rate = 0;
    std::uint64_t samples = 0;
    // Copied rather than cast, as the numbers may lie at odd addresses in the text.
    std::memcpy(&rate, bytes.data() + first + rateAt, sizeof rate);
    std::memcpy(&samples, bytes.data() + last + samplesAt, sizeof samples);
    return rate ? static_cast<double>(samples) / rate : 0;
}

static thread_local std::map<std::string, double> lengths;

double Sound::length(const std::string& clip) {
    auto [known, isNew] = lengths.try_emplace(clip, 0);
    // A length of 0 is remembered as well, so a missing clip is looked for once per thread.
    if (isNew) known->second = readLength(clip);
    return known->second;
}

namespace {

class SoundCard : public Sound {
public:
    SoundCard() {
        Mix_AllocateChannels(24);
        // Keeps channel 0 out of the free choice that effects make with -1; 23 are left to them.
        Mix_ReserveChannels(1);
    }
    ~SoundCard() override {
        // Playing stops before the samples are freed, and the samples are freed before the mixer
        // closes.
        Mix_HaltChannel(-1);
        Mix_HaltMusic();
        for (auto& [name, clip] : clips_) Mix_FreeChunk(clip);
        Mix_FreeMusic(music_);
        Mix_FreeChunk(resampled_);
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    void play(const std::string& clip, float volume) override {
        auto [known, isNew] = clips_.try_emplace(clip, nullptr);
        // A clip that fails to load stays in the map as null and is not tried again.
        if (isNew) known->second = Mix_LoadWAV(fileOf(clip).c_str());
        if (!known->second) return;
        const int channel = Mix_PlayChannel(-1, known->second, 0);
        // The volume belongs to the channel, which is known only once the clip plays. With no free
        // channel the effect is dropped.
        if (channel >= 0) Mix_Volume(channel, loudness(volume));
    }

    void playMusic(const std::string& clip) override {
        tune_ = clip;
        // Both ways are halted before their data is freed, since the last tune may have used
        // either.
        Mix_HaltMusic();
        Mix_HaltChannel(pitched);
        Mix_FreeMusic(std::exchange(music_, nullptr));
        Mix_FreeChunk(std::exchange(resampled_, nullptr));
        if (pitch_ != 1) {
            resampled_ = resample(fileOf(clip), pitch_);
            if (resampled_) Mix_PlayChannel(pitched, resampled_, -1);
            return;
        }
        music_ = Mix_LoadMUS(fileOf(clip).c_str());
        if (music_) Mix_PlayMusic(music_, -1);
    }
    void pauseMusic(bool on) override {
        on ? Mix_PauseMusic() : Mix_ResumeMusic();
        on ? Mix_Pause(pitched) : Mix_Resume(pitched);
    }
    void setMusicVolume(float volume) override {
        Mix_VolumeMusic(loudness(volume));
        Mix_Volume(pitched, loudness(volume));
    }
    void setMusicPitch(float pitch) override {
        pitch_ = std::clamp(pitch, 0.1f, 10.f);
        // The pitch is built into the samples, so a tune must be loaded anew; without one, the
        // pitch waits for the next playMusic.
        if (!tune_.empty()) playMusic(tune_);
    }

private:
    static constexpr int pitched = 0;  // the channel of music that is not played as it was recorded

    // The same samples at another rate.
    static Mix_Chunk* resample(const std::string& file, float pitch) {
        Mix_Chunk* clip = Mix_LoadWAV(file.c_str());
        int rate = 0, channels = 0;
        Uint16 format = 0;
        SDL_AudioCVT to;
        if (!clip || !Mix_QuerySpec(&rate, &format, &channels)) return clip;
        const auto count = static_cast<Uint8>(channels);
        // The samples are passed off as recorded at this rate and converted to the real one. Pitch
        // 2 at 44100 claims 88200, which leaves half the samples: twice as fast and an octave
        // higher.
        const int from = static_cast<int>(static_cast<float>(rate) * pitch);
        // 0 means that nothing needs converting, less than 0 that it cannot be done; the clip then
        // stays as recorded.
        if (SDL_BuildAudioCVT(&to, format, count, from, format, count, rate) < 1) return clip;
        to.len = static_cast<int>(clip->alen);
        // SDL converts in place and may need len_mult times the room on the way. The memory comes
        // from SDL because Mix_FreeChunk gives it back there.
        to.buf = static_cast<Uint8*>(SDL_malloc(clip->alen * static_cast<std::size_t>(to.len_mult)));
        std::memcpy(to.buf, clip->abuf, clip->alen);
        SDL_ConvertAudio(&to);
        SDL_free(clip->abuf);
        clip->abuf = to.buf;
        clip->alen = static_cast<Uint32>(to.len_cvt);
        return clip;
    }

    static int loudness(float volume) { return static_cast<int>(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME); }
    std::map<std::string, Mix_Chunk*> clips_;
    Mix_Music* music_ = nullptr;
    Mix_Chunk* resampled_ = nullptr;
    std::string tune_;
    float pitch_ = 1;
};

}  // namespace

static bool openCard() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    if (Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) == 0) return true;
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return false;
}

std::unique_ptr<Sound> Sound::open() {
    // Without a card the system's library writes many lines to the terminal; one is enough.
    const int terminal = dup(STDERR_FILENO), nowhere = ::open("/dev/null", O_WRONLY);
    dup2(nowhere, STDERR_FILENO);
    const bool good = openCard();
    dup2(terminal, STDERR_FILENO);
    close(terminal);
    close(nowhere);
    if (good) return std::make_unique<SoundCard>();
    std::clog << "There is no sound card: the game is silent." << std::endl;
    // The base class itself, whose methods do nothing, so callers need no check.
    return std::make_unique<Sound>();
}
