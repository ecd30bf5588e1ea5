// One sound file. Short ones are unpacked once, when they are first heard; music is unpacked while it plays,
// so it takes no more room than its file.
#pragma once
#include <cstddef>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Engine {
class Resources;

class SoundClip {
    class Stream;

public:
    // Finds "Sounds/button_click.ogg" by its path without ending. Throws when the file is damaged.
    static std::unique_ptr<SoundClip> LoadResource(Resources& resources, const std::string& path);
    explicit SoundClip(std::vector<float> samples);  // left and right in turn
    ~SoundClip();

    std::size_t Length() const { return _length; }  // pairs of samples

    // Plays the clip for one voice.
    class Reader {
    public:
        explicit Reader(std::shared_ptr<const SoundClip> clip);
        Reader(Reader&&);
        Reader& operator=(Reader&&);
        ~Reader();
        // Fills the span from the given pair on, and with silence behind the end.
        void Read(std::size_t at, std::span<float> samples);

    private:
        std::shared_ptr<const SoundClip> _clip;
        std::unique_ptr<Stream> _stream;  // music only
    };

private:
    SoundClip(std::string file, const std::string& path);
    const std::vector<float>& Samples() const;

    std::string _file;
    std::size_t _length = 0;
    mutable std::vector<float> _samples;  // empty until first heard
};
}  // namespace Engine
