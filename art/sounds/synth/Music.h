#pragma once
#include "Voice.h"

namespace Synth {
// Renders a piece of music to OUT.wav, so that it can be looped.
void MakeMusic(const std::vector<Line>& lines, const Voices& voices, const std::string& out);
}  // namespace Synth
