#pragma once
#include "Samples.h"

namespace Synth {
// In LUFS. An effect is measured by its loudest 0.4 s, music as a whole without its pauses.
double Loudness(const std::vector<Samples>& channels, bool isMusic);

double Peak(const std::vector<Samples>& channels);

// Scales the sound to this loudness; also limits the peaks of music.
void SetLoudness(std::vector<Samples>& channels, double loudness, bool isMusic);
}  // namespace Synth
