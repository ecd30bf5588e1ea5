// Plays a clip in real time on the image of its object. A clip is a series of sprites, described by a small
// file:
//
//     frames 300
//     rate 30
//     pictures Ui/Intro/{0:D3}
#pragma once
#include "engine/core/Application.h"
#include "engine/core/Reactive.h"

namespace VelmorGames::Widgets {
class VideoPlayer : public Engine::Component {
public:
    Engine::Event<const std::string&> errorReceived;
    Engine::Event<long> frameReady;
    Engine::Event<> loopPointReached, prepareCompleted, seekCompleted, started;
    bool isLooping = false;

    const std::string& Address() const { return _address; }
    void SetAddress(const std::string& file);  // forgets the clip before
    void Prepare();                            // is over when the call returns
    void Play();
    void Pause() { _isPlaying = false; }
    void Stop();
    bool IsPrepared() const { return _frameCount > 0; }
    bool IsPlaying() const { return _isPlaying; }

    double Time() const { return _time; }  // seconds
    void SetTime(double time);             // from the next frame on
    long Frame() const { return static_cast<long>(_time * _frameRate + 1e-6); }
    long FrameCount() const { return _frameCount; }
    double FrameRate() const { return _frameRate; }

    void OnFrame() override;

private:
    void ShowFrame();

    std::string _address, _pictures;
    long _frameCount = 0, _shown = -1;
    double _frameRate = 0, _time = 0, _sought = -1;
    bool _isPlaying = false;

    BOOST_DESCRIBE_CLASS(VideoPlayer, (Engine::Component), (isLooping), (), ())
};
}  // namespace VelmorGames::Widgets
