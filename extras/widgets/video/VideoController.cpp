/*
 * Drives a VideoPlayer and follows it through events and flags. A caller loads a name, which also
 * prepares the player, then plays it; playing, stopping, seeking and looping reach the player only
 * once it is prepared. While the video plays, OnFrame compares the frame number with the section
 * to set IsCoverScreen and, if IsRepeatSection is set, to jump back. Such a jump spans several
 * calls: _isSeeking marks it as requested, seekCompleted sets _isCompletedSeek, and then OnFrame
 * clears both.
 */
#include "extras/widgets/video/VideoController.h"
#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(VideoController)
static void WriteLog(const auto&... line) { Log::Verbose("VideoController", line...); }

void VideoController::OnEnable() {
    IsCoverScreen = _isSeeking = _isCompletedSeek = false;
    _subscriptions = {
        video->errorReceived.Subscribe(
            *this, [](const std::string& why) { WriteLog("video player error: {0}", why); }),
        video->frameReady.Subscribe(*this, [](long frame) { WriteLog("video frame ready {0}", frame); }),
        video->loopPointReached.Subscribe(*this,
                                          [this] {
                                              WriteLog("video player loop point reached");
                                              _isSeeking = false;
                                              // The player emits this at the end of a pass in a
                                              // looping video too, so IsDone() turns true after
                                              // the first one.
                                              _isDone = true;
                                          }),
        video->prepareCompleted.Subscribe(*this,
                                          [this] {
                                              WriteLog("video player finished preparing");
                                              _isDone = false;
                                          }),
        video->seekCompleted.Subscribe(*this,
                                       [this] {
                                           WriteLog("video player finished seeking");
                                           _isCompletedSeek = true;
                                       }),
        video->started.Subscribe(*this, [] { WriteLog("video player started"); })};
    WriteLog("OnEnable");
}

void VideoController::OnDisable() {
    for (const auto& subscription : _subscriptions) subscription.Dispose();
    WriteLog("OnDisable");
}

std::uint64_t VideoController::Duration() const {
    if (!IsPrepared()) return 0;
    // The cast drops the fraction: 100 frames at 30 per second last 3.33 seconds, which gives 3.
    return static_cast<std::uint64_t>(static_cast<float>(video->FrameCount()) /
                                      static_cast<float>(video->FrameRate()));
}

double VideoController::NTime() const { return Duration() ? Time() / static_cast<double>(Duration()) : 0; }

void VideoController::LoadVideo(const std::string& name) {
    // Two dots anywhere in the name are refused, even in "a..b.mp4", so that it cannot lead to a
    // parent folder.
    if (name.find("..") != std::string::npos)
        throw Engine::ArgumentError("invalid video name '" + name + "'");
    const std::string address = Engine::App().device.DataFolder() + "/Videos/" + name;
    // The same address is not prepared again, so position and playback stay as they are.
    if (video->Address() == address) return;
    video->SetAddress(address);
    video->Prepare();
    const std::pair<const char*, bool> abilities[] = {{"can set direct audio volume: ", false},
                                                      {"can set playback speed: ", false},
                                                      {"can set skip on drop: ", false},
                                                      {"can set time: ", true},
                                                      {"can step: ", false}};
    for (const auto& [what, can] : abilities)
        Engine::App().WriteLog(Engine::LogChannel::Plain, what + Engine::ToText(can));
}

void VideoController::PrepareVideo() {
    video->Prepare();
    WriteLog("PrepareVideo");
}

void VideoController::PlayVideo() {
    _isDone = _isSeeking = _isCompletedSeek = IsCoverScreen = false;
    if (!IsPrepared()) return;
    video->Play();
    WriteLog("PlayVideo");
}

void VideoController::StopVideo() {
    IsCoverScreen = false;
    if (!IsPrepared()) return;
    video->Stop();
    WriteLog("StopVideo");
}

void VideoController::PauseVideo() {
    if (IsPlaying()) video->Pause();
}

void VideoController::RestartVideo() {
    if (!IsPrepared()) return;
    // Leaves the video paused at the start; PlayVideo() makes it run again.
    PauseVideo();
    Seek(0);
}

void VideoController::Seek(float nTime) {
    if (IsPrepared())
        video->SetTime(static_cast<double>(Engine::Clamp01(nTime)) * static_cast<double>(Duration()));
}

void VideoController::LoopVideo(bool toggle) {
    if (IsPrepared()) video->isLooping = toggle;
}

void VideoController::OnFrame() {
    if (!IsPrepared() || !IsPlaying()) return;
    const long frame = video->Frame();
    // The frame is compared too, so the flags stay set until the jump has brought playback back
    // before the end of the section.
    if (_isCompletedSeek && frame < repeatSectionEndFrame) _isSeeking = _isCompletedSeek = false;
    if (_isSeeking) return;
    if (forceEndFrame != -1 && frame >= forceEndFrame) {
        _isDone = true;
        return;
    }
    if (frame >= repeatSectionStartFrame) IsCoverScreen = true;
    if (!IsRepeatSection || frame < repeatSectionEndFrame) return;
    // With the default section and 25 frames per second, frame 82 asks for 38 / 25 = 1.52 seconds.
    // The player applies the new time in a later OnFrame, and until then _isSeeking keeps this
    // from asking again.
    _isSeeking = true;
    video->SetTime(repeatSectionStartFrame / video->FrameRate());
}
}  // namespace VelmorGames::Widgets
