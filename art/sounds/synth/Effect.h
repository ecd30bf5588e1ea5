#pragma once
#include "Voice.h"

namespace Synth {
// Renders an effect to OUT.wav, or to OUT_1.wav and so on if it has variants.
void MakeEffect(const std::vector<Line>& lines, const Voices& voices, const std::string& out);
}  // namespace Synth
