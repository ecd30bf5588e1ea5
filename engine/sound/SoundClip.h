// A sound file. A clip of up to 5 s is decoded once, when it is first played. Longer ones, such as music, are
// decoded while they play, so they need no more memory than their file.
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
    // Loads "Sounds/button_click.ogg" by its path without extension. Throws if the file is damaged.
    static std::unique_ptr<SoundClip> LoadResource(Resources& resources, const std::string& path);
    explicit SoundClip(std::vector<float> samples);  // left and right alternately
    ~SoundClip();

    std::size_t Length() const { return _length; }  // pairs of samples

    // Plays the clip for one voice.
    class Reader {
    public:
        explicit Reader(std::shared_ptr<const SoundClip> clip);
        Reader(Reader&&);
        Reader& operator=(Reader&&);
        ~Reader();
        // Fills the span with samples from the given pair on, followed by silence after the end of the clip.
        void Read(std::size_t at, std::span<float> samples);

    private:
        std::shared_ptr<const SoundClip> _clip;
        std::unique_ptr<Stream> _stream;  // of a long clip
    };

private:
    SoundClip(std::string file, const std::string& path);
    const std::vector<float>& Samples() const;

    std::string _file;
    std::size_t _length = 0;
    mutable std::vector<float> _samples;  // empty until first played
};
}  // namespace Engine
