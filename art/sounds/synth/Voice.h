// The voices, such as a tin lid or a wire, that voices.txt defines.
#pragma once
#include <map>
#include "SourceLine.h"

namespace Synth {
struct Mode {
    double frequency;  // relative to the pitch; for a case in Hz
    double gain;
    double seconds;  // until it has decayed by 60 dB, at A4; shorter for higher notes
};

struct Air {
    double fromHertz, toHertz, focus, gain, attack, decay;
    double grains;  // per second; 0: continuous noise
};

// Generates the harmonics of a string.
struct Wire {
    double pluck = 0;  // plucking point as a fraction of the length; 0: no wire
    double stiffness = 0, seconds = 0, loss = 0;
};

struct Voice {
    std::vector<Mode> modes, cases;
    std::vector<Air> airs;
    Wire wire;
    double strike = 0.001;                  // contact time in s; longer sounds softer
    double bendCents = 0, bendSeconds = 1;  // starts too high by so many cents
    double wobbleCents = 0, wobbleHertz = 0;
    double twinCents = 0;                    // detunes a second body, so that the tone beats
    double blowAttack = 0, blowRelease = 0;  // for sustained voices such as pipes, which are not struck
    double damp = 0;                         // s from the end of the note to silence; 0: rings out
};

using Voices = std::map<std::string, Voice>;

Voices ReadVoices(const std::string& path);
const Voice& FindVoice(const Voices& voices, const Line& line, const std::string& name);
}  // namespace Synth
