// Plays a clip on the image of its object, in real time and without sound. A clip is a video file, or a text
// file that describes a series of sprites:
//
//     frames 300
//     rate 30
//     pictures Ui/Intro/{0:D3}
#pragma once
#include "engine/core/Application.h"
#include "engine/core/Reactive.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"
#include "extras/widgets/video/VideoFile.h"

namespace VelmorGames::Widgets {
class VideoPlayer : public Engine::Component {
public:
    Engine::Event<const std::string&> errorReceived;
    Engine::Event<long> frameReady;
    Engine::Event<> loopPointReached, prepareCompleted, seekCompleted, started;
    bool isLooping = false;

    const std::string& Address() const { return _address; }
    void SetAddress(const std::string& file);   // unloads the previous clip
    void SetTargetSize(int width, int height);  // size in pixels to which video frames are scaled
    void Prepare();                             // synchronous
    void Play();
    void Pause() { _isPlaying = false; }
    void Stop();
    bool IsPrepared() const { return _frameCount > 0; }
    bool IsPlaying() const { return _isPlaying; }

    double Time() const { return _time; }  // seconds
    void SetTime(double time);             // takes effect in the next frame
    long Frame() const { return static_cast<long>(_time * _frameRate + 1e-6); }
    long FrameCount() const { return _frameCount; }
    double FrameRate() const { return _frameRate; }

    void OnFrame() override;

private:
    bool ReadSeries();
    void ShowFrame();
    void ShowPicture(long frame);
    Engine::Asset<Engine::Sprite> PictureOf(long frame) const;  // sprite of a series
    const Engine::Asset<Engine::Sprite>& UpdateFrameSprite(const Engine::Bitmap& picture);

    std::string _address, _pictures;
    std::unique_ptr<VideoFile> _videoFile;
    Engine::Asset<Engine::Sprite> _frameSprite;  // sprite that shows the current video frame
    int _width = 256, _height = 144;
    long _frameCount = 0, _shown = -1;
    double _frameRate = 0, _time = 0, _seekTime = -1;
    bool _isPlaying = false;

    BOOST_DESCRIBE_CLASS(VideoPlayer, (Engine::Component), (isLooping), (), ())
};
}  // namespace VelmorGames::Widgets
