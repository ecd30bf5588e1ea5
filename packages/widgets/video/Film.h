// A film from a file, picture by picture, without its sound. Films come from elsewhere: only two kinds of
// container are opened, and nothing that a file refers to.
#pragma once
#include <memory>
#include <string>
#include "engine/render/Png.h"

namespace VelmorGames::Widgets {
class Film {
public:
    // Null when the file is no film. Its pictures come in the given size.
    static std::unique_ptr<Film> Open(const std::string& file, int width, int height);
    ~Film();

    double FrameRate() const { return _frameRate; }
    long FrameCount() const { return _frameCount; }
    // The one that is seen at that frame, or null when it cannot be read. Forward it costs little.
    const Engine::Picture* Read(long frame);

private:
    struct Decoder;
    explicit Film(std::unique_ptr<Decoder> decoder);
    bool ReadNext();

    std::unique_ptr<Decoder> _decoder;
    double _frameRate = 0;
    long _frameCount = 0;
    long _shown = -1;      // the frame of _picture
    bool _isOver = false;  // nothing comes behind it
    Engine::Picture _picture;
};
}  // namespace VelmorGames::Widgets
