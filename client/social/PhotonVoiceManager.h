#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "online/rooms/RoomClient.h"

// What a voice service and a phone's microphones offer. Where there is neither,
// as on a desktop, nothing is set.
struct VoiceClient {
    enum class State { Uninitialised, Connecting, Connected, Joined, Disconnected };
    struct Settings {
        int samplingRate = 24000, encoderDelay = 20,
            bitrate = 30000;   // per second, milliseconds, bits per second
        bool detects = false;  // sends only while somebody speaks
        float threshold = 0.01f;
    };
    struct Recording {
        Settings settings;
        std::string source;  // a microphone, or a sound of the game
        int channels = 1;    // that it has
        bool loops = false;
        int view = 0;  // whose voice it is, by the number of the networked object
    };

    State state = State::Uninitialised;
    Settings settings;
    std::vector<std::string> microphones;
    std::function<void()> connect, disconnect;
    std::function<int(const std::string& source)> channelsOf;
    std::function<void(const Recording&)> record;
};

// Voices at the tables. Nothing in the game starts them.
class PhotonVoiceManager : public Script {
public:
    static PhotonVoiceManager* Instance() { return sceneSingleton<PhotonVoiceManager>(""); }

    void ConnectToPhotonVoice();
    void DisconnectFromPhotonVoice();

    VoiceClient voice;
};

// The local player's voice, on his networked object.
class PhotonVoiceRecorder : public Script {
public:
    static PhotonVoiceRecorder* instance() { return sceneSingleton<PhotonVoiceRecorder>(); }

    void Initialise();

    std::string microphone;  // empty: the first one
    std::string audioClip;   // in place of a microphone
    bool bLoop = true;
    bool bInitialised = false;
};
