// Combines the strikes of a sound in stereo.
#pragma once
#include "Samples.h"

namespace Synth {
struct Mix {
    Samples left, right;

    // `side`: -1 left, 1 right.
    void Add(const Samples& sound, double seconds, double side);
};

// Removes frequencies outside LOW_CUT to HIGH_CUT.
void CutEnds(Mix& mix);

// Adds the reverberation of the tower's wooden walls.
void AddRoom(Mix& mix, double wet, double seconds);
}  // namespace Synth
