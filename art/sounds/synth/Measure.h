#pragma once
#include <string>

namespace Synth {
// Prints length, loudness, peak and spectrum of a WAV file.
void Measure(const std::string& path);
}  // namespace Synth
