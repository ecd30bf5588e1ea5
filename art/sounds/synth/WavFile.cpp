/*
 * Writes and reads 16-bit PCM WAV files with interleaved channels. Both directions rely on the
 * same fixed header of 44 bytes, and the channels to write must have the same length.
 */
#include "WavFile.h"
#include <array>
#include <cstdint>
#include <fstream>
#include <stdexcept>
#include "Loudness.h"

namespace Synth {
namespace {
constexpr double HIGHEST_PEAK = -1.5;  // dBFS; the encoder may add a little

void WriteNumber(std::ostream& file, uint32_t value, int bytes) {
    // WAV stores the lowest byte first.
    for (int i = 0; i < bytes; ++i) file.put(static_cast<char>(value >> (8 * i)));
}
}  // namespace

void WriteWav(const std::string& path, const std::vector<Samples>& channels) {
    const double over = Decibels(Peak(channels)) - HIGHEST_PEAK;
    // Checked before the file is opened, so a sound that is too loud leaves an existing file
    // untouched.
    if (over > 0) throw std::runtime_error(path + ": the peaks are " + std::to_string(over) + " dB too high");
    const uint32_t frame = static_cast<uint32_t>(channels.size()) * 2;
    const uint32_t size = static_cast<uint32_t>(channels[0].size()) * frame;
    std::ofstream file(path, std::ios::binary);
    file << "RIFF";
    // The size leaves out the first 8 bytes: 44 - 8 = 36, plus the samples.
    WriteNumber(file, 36 + size, 4);
    file << "WAVEfmt ";
    WriteNumber(file, 16, 4);
    WriteNumber(file, 1, 2);
    WriteNumber(file, frame / 2, 2);
    WriteNumber(file, static_cast<uint32_t>(RATE), 4);
    WriteNumber(file, static_cast<uint32_t>(RATE) * frame, 4);
    WriteNumber(file, frame, 2);
    WriteNumber(file, 16, 2);
    file << "data";
    WriteNumber(file, size, 4);
    for (size_t i = 0; i < channels[0].size(); ++i) {
        for (const Samples& samples : channels) {
            // A negative value wraps to 32 bits, whose two lower bytes are its 16-bit two's
            // complement: -1 becomes FF FF.
            WriteNumber(file, static_cast<uint32_t>(std::lround(samples[i] * 32767)), 2);
        }
    }
}

std::vector<Samples> ReadWav(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::array<unsigned char, 44> head{};
    if (!file.read(reinterpret_cast<char*>(head.data()), head.size()))
        throw std::runtime_error(path + ": no WAV");
    // WriteWav puts the number of channels here, after 4 + 4 + 8 + 4 + 2 = 22 bytes.
    std::vector<Samples> channels(head[22]);
    for (size_t i = 0;; ++i) {
        const int low = file.get(), high = file.get();
        // Half a sample at the end is dropped.
        if (high == EOF) return channels;
        channels[i % channels.size()].push_back(static_cast<int16_t>(low | high << 8) / 32768.0);
    }
}
}  // namespace Synth
