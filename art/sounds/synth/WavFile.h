#pragma once
#include <string>
#include "Samples.h"

namespace Synth {
// Writes 16 bits a sample. Fails if the sound is too loud for them.
void WriteWav(const std::string& path, const std::vector<Samples>& channels);
std::vector<Samples> ReadWav(const std::string& path);
}  // namespace Synth
