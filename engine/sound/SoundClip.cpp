/*
 * Decodes Ogg Vorbis data from a file held in memory. Loading a clip opens a temporary Stream only
 * to check the format and get the length. Samples are decoded when a Reader asks for them: a short
 * clip is unpacked once into _samples, which its readers share, while each Reader of a long clip
 * has its own Stream, because each voice has its own position. Unpacking takes no lock, so readers
 * of the same clip must not run at the same time.
 */
#include "engine/sound/SoundClip.h"

#include <fmt/format.h>
#include <vorbis/vorbisfile.h>
#include <algorithm>
#include <cstring>
#include <stdexcept>
#include "engine/device/SoundOutput.h"
#include "engine/resources/Resources.h"

namespace Engine {
namespace {
constexpr std::size_t LONGEST_UNPACKED = 5 * SAMPLE_RATE;  // pairs of samples; longer clips are streamed
}

// Decodes a file in memory step by step.
class SoundClip::Stream {
public:
    // The stream keeps a reference to the file, so the clip must outlive it. The decoder keeps the
    // address of this object for its callbacks, so a Stream must not be copied or moved.
    explicit Stream(const std::string& file) : _file(file) {
        const ov_callbacks inMemory{ReadBytes, SeekBytes, nullptr, TellBytes};
        _open = ov_open_callbacks(this, &_vorbis, nullptr, 0, inMemory) == 0;
    }
    ~Stream() {
        if (_open) ov_clear(&_vorbis);
    }
    Stream(const Stream&) = delete;

    // Returns why the file cannot be played; empty if it can.
    std::string Fault() {
        // Call this before Length or Read, which use the decoder without checking _open.
        if (!_open) return "is not an Ogg Vorbis file";
        const vorbis_info* info = ov_info(&_vorbis, -1);
        // The rate must match, because Read passes the samples on without converting them.
        if (info->rate != SAMPLE_RATE)
            return fmt::format("has {} samples a second, not {}", info->rate, SAMPLE_RATE);
        return info->channels > 2 ? "has more than two channels" : "";
    }
    std::size_t Length() {
        // ov_pcm_total returns a negative code on failure; the clip then counts as empty.
        return static_cast<std::size_t>(std::max<ogg_int64_t>(ov_pcm_total(&_vorbis, -1), 0));
    }

    void Read(std::size_t at, std::span<float> samples) {
        // Reading on from the last position needs no seek. A loop that returns to 0 does.
        if (at != _at) ov_pcm_seek(&_vorbis, static_cast<ogg_int64_t>(at));
        _at = at + samples.size() / 2;
        while (!samples.empty()) {
            float** channels = nullptr;
            int section = 0;
            // The decoder may return fewer pairs than requested, so this repeats until the span is
            // full.
            const long got =
                ov_read_float(&_vorbis, &channels, static_cast<int>(samples.size() / 2), &section);
            if (got == OV_HOLE) continue;  // skip a damaged page
            // OV_HOLE is negative too, so it has to be tested first. At the end of the file or
            // after another error, the rest of the span becomes silence.
            if (got <= 0) break;
            // A mono clip plays the same samples on both sides.
            const float* right = ov_info(&_vorbis, -1)->channels == 2 ? channels[1] : channels[0];
            for (std::size_t i = 0; i < static_cast<std::size_t>(got); ++i) {
                samples[i * 2] = channels[0][i];
                samples[i * 2 + 1] = right[i];
            }
            samples = samples.subspan(static_cast<std::size_t>(got) * 2);
        }
        std::fill(samples.begin(), samples.end(), 0.0f);
    }

private:
    static std::size_t ReadBytes(void* into, std::size_t size, std::size_t count, void* stream) {
        auto& self = *static_cast<Stream*>(stream);
        // The subtraction cannot wrap, because SeekBytes keeps _byte within the file. At the end
        // the length is 0, which the decoder takes as the end of the file, as with fread.
        const std::size_t length = std::min(size * count, self._file.size() - self._byte);
        std::memcpy(into, self._file.data() + self._byte, length);
        self._byte += length;
        return size == 0 ? 0 : length / size;
    }
    static int SeekBytes(void* stream, ogg_int64_t offset, int from) {
        auto& self = *static_cast<Stream*>(stream);
        const auto size = static_cast<ogg_int64_t>(self._file.size());
        if (from == SEEK_CUR) offset += static_cast<ogg_int64_t>(self._byte);
        if (from == SEEK_END) offset += size;
        // The end itself is a valid position: the decoder seeks there to find the length.
        if (offset < 0 || offset > size) return -1;
        self._byte = static_cast<std::size_t>(offset);
        return 0;
    }
    static long TellBytes(void* stream) { return static_cast<long>(static_cast<Stream*>(stream)->_byte); }

    const std::string& _file;
    std::size_t _byte = 0, _at = 0;  // positions: in the file; in pairs of samples
    OggVorbis_File _vorbis{};
    bool _open = false;
};

std::unique_ptr<SoundClip> SoundClip::LoadResource(Resources& resources, const std::string& path) {
    auto file = resources.ReadFile(path + ".ogg");
    if (!file) return nullptr;
    // make_unique cannot be used, because this constructor is private.
    return std::unique_ptr<SoundClip>(new SoundClip(*std::move(file), path));
}

SoundClip::SoundClip(std::string file, const std::string& path) : _file(std::move(file)) {
    Stream stream(_file);
    if (const std::string fault = stream.Fault(); !fault.empty())
        throw std::runtime_error(path + ".ogg " + fault);
    _length = stream.Length();
}

SoundClip::SoundClip(std::vector<float> samples)
    : _length(samples.size() / 2), _samples(std::move(samples)) {}
SoundClip::~SoundClip() = default;

const std::vector<float>& SoundClip::Samples() const {
    if (_samples.empty() && _length > 0) {
        _samples.resize(_length * 2);
        Stream(_file).Read(0, _samples);
    }
    return _samples;
}

SoundClip::Reader::Reader(std::shared_ptr<const SoundClip> clip) : _clip(std::move(clip)) {}
SoundClip::Reader::Reader(Reader&&) = default;
SoundClip::Reader& SoundClip::Reader::operator=(Reader&&) = default;
// Defined here because Stream is incomplete in the header. Members are destroyed in reverse order,
// so the stream goes before the clip whose file it refers to.
SoundClip::Reader::~Reader() = default;

void SoundClip::Reader::Read(std::size_t at, std::span<float> samples) {
    // A clip made from samples has no file to stream, so it is read from _samples whatever its
    // length.
    if (_clip->Length() > LONGEST_UNPACKED && _clip->_samples.empty()) {
        if (!_stream) _stream = std::make_unique<Stream>(_clip->_file);
        return _stream->Read(at, samples);
    }
    const std::vector<float>& all = _clip->Samples();
    // In a clip of 100 pairs, reading 40 samples from pair 90 copies samples 180 to 199 and fills
    // the other 20 with silence. From a position after the end, nothing is copied.
    const std::size_t begin = std::min(at * 2, all.size()),
                      count = std::min(samples.size(), all.size() - begin);
    std::copy_n(all.begin() + static_cast<std::ptrdiff_t>(begin), count, samples.begin());
    std::fill(samples.begin() + static_cast<std::ptrdiff_t>(count), samples.end(), 0.0f);
}
}  // namespace Engine
