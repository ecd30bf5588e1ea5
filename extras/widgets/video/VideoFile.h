// Decodes a video file frame by frame, without sound. Video files may be untrusted, so only two kinds of
// container are opened, and no files to which they refer.
#pragma once
#include <memory>
#include <string>
#include "engine/render/Png.h"

namespace VelmorGames::Widgets {
class VideoFile {
public:
    // Returns null if the file is not a video. Frames are scaled to the given size.
    static std::unique_ptr<VideoFile> Open(const std::string& file, int width, int height);
    ~VideoFile();

    double FrameRate() const { return _frameRate; }
    long FrameCount() const { return _frameCount; }
    long DecodedCount() const { return _decodedCount; }  // frames decoded since the file was opened
    // Returns the picture at that frame, or null if it cannot be decoded. Reading forwards is fast.
    const Engine::Bitmap* Read(long frame);

private:
    struct Decoder;
    explicit VideoFile(std::unique_ptr<Decoder> decoder);
    bool ReadNext();

    std::unique_ptr<Decoder> _decoder;
    double _frameRate = 0;
    long _frameCount = 0;
    long _decodedCount = 0;
    long _pictureFrame = -1;  // frame number of _picture
    bool _isAtEnd = false;    // the last frame has been read
    Engine::Bitmap _picture;
};
}  // namespace VelmorGames::Widgets
