/*
 * Plays either a decoded video file or a series of numbered pictures described by a text file, and
 * shows them on the Image of the same object. After SetAddress(), Prepare() finds out the kind and
 * the frame count. OnFrame() then applies a waiting seek or advances _time, handles the end, and
 * shows a picture when the frame number has changed.
 */
#include "extras/widgets/video/VideoPlayer.h"
#include <fstream>
#include "engine/base/Format.h"
#include "engine/render/LivePictures.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(VideoPlayer)

void VideoPlayer::SetAddress(const std::string& file) {
    Stop();
    _address = file;
    _frameCount = 0;
    _pictures.clear();
    _videoFile = nullptr;
}

void VideoPlayer::SetTargetSize(int width, int height) {
    _width = std::clamp(width, 1, Engine::LivePictures::LARGEST);
    _height = std::clamp(height, 1, Engine::LivePictures::LARGEST);
    // The video file gets the size in Prepare(), so set it before. Without the sprite, the next
    // decoded frame gets a new live picture.
    _frameSprite = nullptr;
}

void VideoPlayer::Prepare() {
    if (!ReadSeries()) {
        _videoFile = VideoFile::Open(_address, _width, _height);
        if (!_videoFile) return errorReceived.Emit(_address + " is missing or not a supported video");
        _frameRate = _videoFile->FrameRate();
        _frameCount = _videoFile->FrameCount();
    }
    prepareCompleted.Emit();
}

bool VideoPlayer::ReadSeries() {
    std::ifstream file(_address);
    std::string key(6, ' ');
    if (!file.read(key.data(), 6) || key != "frames") return false;
    long frames = 0;
    file >> frames;
    // Keys may come in any order and unknown words are skipped; "frames 90 rate 30" describes 3
    // seconds.
    while (file >> key) {
        if (key == "rate") file >> _frameRate;
        if (key == "pictures") file >> _pictures;
    }
    // Check the content: other text files may start with "frames", too.
    const bool hasPictures = !_pictures.empty() && PictureOf(0);
    if (frames <= 0 || !(_frameRate > 0) || !hasPictures) return false;
    _frameCount = frames;
    return true;
}

void VideoPlayer::Play() {
    if (!IsPrepared() || _isPlaying) return;
    if (Frame() >= _frameCount) _time = 0;
    _isPlaying = true;
    started.Emit();
}

void VideoPlayer::Stop() {
    _isPlaying = false;
    _time = 0;
    // Cancels a waiting seek and makes ShowFrame() show its next picture even if the number is the
    // same.
    _seekTime = _shown = -1;
}

void VideoPlayer::SetTime(double time) {
    // The time waits for OnFrame(), so a second call before that replaces the first.
    if (IsPrepared()) _seekTime = std::clamp(time, 0.0, static_cast<double>(_frameCount) / _frameRate);
}

void VideoPlayer::OnFrame() {
    if (_seekTime >= 0) {
        _time = std::exchange(_seekTime, -1);
        seekCompleted.Emit();
    } else if (_isPlaying) {
        _time += Engine::App().time.realFrameLength;
    }
    if (_isPlaying && Frame() >= _frameCount) {
        _isPlaying = isLooping;
        // Without looping, the time rests on the full length, from which Play() starts again at 0.
        _time = isLooping ? 0 : static_cast<double>(_frameCount) / _frameRate;
        loopPointReached.Emit();
    }
    if (IsPrepared()) ShowFrame();
}

void VideoPlayer::ShowFrame() {
    // Keeps the last picture, number 89 of 90 frames, once the time has reached the end.
    const long frame = std::min(Frame(), _frameCount - 1);
    if (std::exchange(_shown, frame) == frame) return;
    ShowPicture(frame);
    frameReady.Emit(frame);
}

void VideoPlayer::ShowPicture(long frame) {
    auto* image = Owner().Get<Engine::Image>();
    if (!image) return;
    // If a frame of a video file cannot be decoded, the old sprite stays.
    if (!_pictures.empty())
        image->sprite = PictureOf(frame);
    else if (const Engine::Bitmap* picture = _videoFile ? _videoFile->Read(frame) : nullptr)
        image->sprite = UpdateFrameSprite(*picture);
}

Engine::Asset<Engine::Sprite> VideoPlayer::PictureOf(long frame) const {
    return Engine::App().resources.Load<Engine::Sprite>(Engine::Format(_pictures, frame));
}

// Replaces the previous picture.
const Engine::Asset<Engine::Sprite>& VideoPlayer::UpdateFrameSprite(const Engine::Bitmap& picture) {
    auto& live = Engine::App().Get<Engine::LivePictures>();
    if (!_frameSprite || !live.Replace(*_frameSprite, picture)) _frameSprite = live.Add(picture);
    return _frameSprite;
}
}  // namespace VelmorGames::Widgets
