#pragma once
#include "Random.h"
#include "Samples.h"
#include "Voice.h"

namespace Synth {
struct Strike {
    double hertz = 0;  // 0: no pitch
    double gain = 1;
    double seconds = 0;  // length of a sustained note
};

// Renders one strike of a voice, from the contact until silence. `line` is named in errors.
Samples PlayStrike(const Line& line, const Voice& voice, const Strike& strike, Random& random);
}  // namespace Synth
