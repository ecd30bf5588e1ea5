// All pitched sounds of the game use the scale D E F# A B, so that any of them sound harmonious together.
#pragma once
#include "SourceLine.h"

namespace Synth {
// Converts "F#5" to a number of scale steps above D0; an octave has five.
int ToStep(const Line& line, const std::string& note);
double ToHertz(int step);
}  // namespace Synth
