/*
 * Measures the loudness of a sound and scales it to a target. WeightedPower filters copies of the
 * channels and yields the power per tenth of a second, from which Loudness forms overlapping
 * blocks of 0.4 s.
 */
#include "Loudness.h"
#include "Filter.h"

namespace Synth {
namespace {
// Mean square with the frequency weighting of ITU-R BS.1770, for every tenth of a second. A mono file counts
// twice, since the game plays it on both channels.
std::vector<double> WeightedPower(const std::vector<Samples>& channels) {
    const double k = std::tan(PI * 1681.974450955533 / RATE), focus = 0.7071752369554196;
    const double high = Gain(3.999843853973347), middle = std::pow(high, 0.4996667741545416);
    const double scale = 1 / (1 + k / focus + k * k);
    const Biquad shelf = {(high + middle * k / focus + k * k) * scale, 2 * (k * k - high) * scale,
                          (high - middle * k / focus + k * k) * scale, 2 * (k * k - 1) * scale,
                          (1 - k / focus + k * k) * scale};
    Biquad cut = PassFilter(38.13547087602444, 0.5003270373238773, true);
    // The standard's second filter has the plain numerator 1, -2, 1, so the scaled one of
    // PassFilter is replaced.
    cut.b0 = 1, cut.b1 = -2, cut.b2 = 1;

    const size_t hop = ToSamples(0.1);
    // The extra entry takes the samples of an incomplete last tenth.
    std::vector<double> power(channels[0].size() / hop + 1);
    // A copy on purpose, because the filters change their input.
    for (Samples samples : channels) {
        shelf.Run(samples);
        cut.Run(samples);
        for (size_t i = 0; i < samples.size(); ++i) {
            power[i / hop] += samples[i] * samples[i] / hop * (channels.size() == 1 ? 2 : 1);
        }
    }
    return power;
}

// The lower limit avoids the logarithm of 0; silence gives about -120.7.
double ToLoudness(double power) { return -0.691 + 10 * std::log10(std::max(power, 1e-12)); }

// Limits the short peaks of plucked strings, which leaves headroom for effects.
double Soften(double sample) {
    // Samples up to about 0.25 stay unchanged. Louder ones approach about 0.5 without exceeding
    // it: 1.0 becomes about 0.5.
    const double knee = Gain(-12), rest = Gain(-6) - knee, over = std::abs(sample) - knee;
    return over < 0 ? sample : std::copysign(knee + rest * std::tanh(over / rest), sample);
}
}  // namespace

double Loudness(const std::vector<Samples>& channels, bool isMusic) {
    const std::vector<double> power = WeightedPower(channels);
    std::vector<double> blocks;
    for (size_t i = 0; i < power.size(); ++i) {
        double sum = 0;
        // Divides by 4 even at the end, where fewer tenths remain, as if silence followed.
        for (size_t j = i; j < std::min(i + 4, power.size()); ++j) sum += power[j] / 4;
        blocks.push_back(sum);
    }
    if (!isMusic) return ToLoudness(*std::max_element(blocks.begin(), blocks.end()));
    double threshold = -70, mean = 0;
    // The first pass drops blocks at or below -70. If the rest averages -20, the second pass keeps
    // just those above -30, so pauses do not lower the result.
    for (int pass = 0; pass < 2; ++pass, threshold = ToLoudness(mean) - 10) {
        double sum = 0, count = 0;
        for (double block : blocks) {
            if (ToLoudness(block) > threshold) sum += block, ++count;
        }
        // If no block passes, the divisor 1 gives a mean of 0 instead of dividing by zero.
        mean = sum / std::max(count, 1.0);
    }
    return ToLoudness(mean);
}

double Peak(const std::vector<Samples>& channels) {
    double peak = 0;
    for (const Samples& samples : channels) {
        for (double sample : samples) peak = std::max(peak, std::abs(sample));
    }
    return peak;
}

void SetLoudness(std::vector<Samples>& channels, double loudness, bool isMusic) {
    // Measured before limiting, so music with strong peaks can end up slightly quieter than
    // requested.
    const double gain = Gain(loudness - Loudness(channels, isMusic));
    for (Samples& samples : channels) {
        for (double& sample : samples) sample = isMusic ? Soften(gain * sample) : gain * sample;
    }
}
}  // namespace Synth
