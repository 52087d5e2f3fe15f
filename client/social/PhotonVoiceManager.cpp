/*
 * Passes voice calls on to the functions set in VoiceClient and does nothing where one is not set.
 * The manager holds the shared client; PhotonVoiceRecorder takes its settings, microphones and
 * functions from there, so it needs a manager in the scene.
 */
#include "client/social/PhotonVoiceManager.h"

#include "client/platform/OV_NativeWrapper.h"

SCRIPT(PhotonVoiceManager, Script)
SCRIPT(PhotonVoiceRecorder, Script, microphone, audioClip, bLoop)

void PhotonVoiceManager::ConnectToPhotonVoice() {
    // Connecting counts as connected here, so a second call does not start another attempt.
    if (voice.state != VoiceClient::State::Uninitialised && voice.state != VoiceClient::State::Disconnected)
        client().log("Voice client is already connected");
    else if (voice.connect)
        voice.connect();
}

void PhotonVoiceManager::DisconnectFromPhotonVoice() {
    if (voice.state != VoiceClient::State::Joined)
        client().log("Voice client is not connected yet");
    else if (voice.disconnect)
        voice.disconnect();
}

void PhotonVoiceRecorder::Initialise() {
    auto* manager = PhotonVoiceManager::Instance();
    if (bInitialised || !manager) return;
    auto& voice = manager->voice;
    if (voice.microphones.empty()) return client().log("No microphone device was found");
    auto* view = object().get<NetObjectView>();
    if (!view || !view->isMine()) return;
    // Set only after the checks above, so a call that came too early, before the view or a
    // microphone was there, can be repeated.
    bInitialised = true;
    if (microphone.empty()) microphone = voice.microphones.front();
    OV_NativeWrapper::RequestPermission("android.permission.RECORD_AUDIO");
    client().log("Initialising Recorder ...");
    // A clip takes the place of the microphone, and bLoop counts for a clip alone.
    const bool bClip = !audioClip.empty();
    const std::string& source = bClip ? audioClip : microphone;
    const int channels = voice.channelsOf ? voice.channelsOf(source) : 1;
    if (voice.record) voice.record({voice.settings, source, channels, bClip && bLoop, view->number});
}
