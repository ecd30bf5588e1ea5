#include "Measure.h"
#include <cstdio>
#include <numeric>
#include "Filter.h"
#include "Loudness.h"
#include "WavFile.h"

namespace Synth {
namespace {
constexpr double PHONE_CUT = 700;  // Hz; phone speakers hardly reproduce lower frequencies

// Percentage of the power between two frequencies; 0: no limit.
double Share(const std::vector<Samples>& channels, double low, double high) {
    double part = 0, whole = 0;
    for (const Samples& samples : channels) {
        Samples band = samples;
        for (double focus : {0.54, 1.31}) {
            if (low > 0) PassFilter(low, focus, true).Run(band);
            if (high > 0) PassFilter(high, focus, false).Run(band);
        }
        for (double sample : band) part += sample * sample;
        for (double sample : samples) whole += sample * sample;
    }
    return 100 * part / std::max(whole, 1e-12);
}

// The loudest 0.1 s as a phone speaker reproduces it, in dB.
double OnPhone(const std::vector<Samples>& channels) {
    constexpr size_t HOPS = 10;
    const size_t hop = ToSamples(0.1 / HOPS);
    std::vector<double> power(channels[0].size() / hop + HOPS);
    for (Samples samples : channels) {
        for (int pass = 0; pass < 2; ++pass) PassFilter(PHONE_CUT, 0.71, true).Run(samples);
        for (size_t i = 0; i < samples.size(); ++i) {
            power[i / hop] += samples[i] * samples[i] / (hop * HOPS * channels.size());
        }
    }
    double loudest = 0;
    for (auto first = power.begin(); first + HOPS <= power.end(); ++first) {
        loudest = std::max(loudest, std::accumulate(first, first + HOPS, 0.0));
    }
    return Decibels(std::sqrt(loudest));
}

// The step from the last sample to the first: audible as a click in a loop, and at the ends of an effect.
double Seam(const std::vector<Samples>& channels) {
    double seam = 0;
    for (const Samples& samples : channels) seam = std::max(seam, std::abs(samples.front() - samples.back()));
    return Decibels(seam);
}
}  // namespace

void Measure(const std::string& path) {
    const std::vector<Samples> channels = ReadWav(path);
    const std::string name = path.substr(path.rfind('/') + 1);
    std::printf(
        "%-24s %6.3f s %6.1f LUFS  over 700 Hz %5.1f dB  peak %5.1f dB  seam %6.1f dB  200-600 Hz %2.0f %%  "
        "over 6 kHz %3.1f %%\n",
        name.substr(0, name.rfind('.')).c_str(), channels[0].size() / RATE,
        Loudness(channels, channels.size() > 1), OnPhone(channels), Decibels(Peak(channels)), Seam(channels),
        Share(channels, 200, 600), Share(channels, 6000, 0));
}
}  // namespace Synth
