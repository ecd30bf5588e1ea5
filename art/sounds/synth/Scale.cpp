/*
 * Maps note names to steps of a five-note scale, and steps to frequencies.
 */
#include "Scale.h"
#include <cctype>
#include <cmath>

namespace Synth {
namespace {
const std::vector<std::pair<std::string, int>> SCALE = {{"D", 2}, {"E", 4}, {"F#", 6}, {"A", 9}, {"B", 11}};
}

int ToStep(const Line& line, const std::string& note) {
    for (size_t i = 0; i < SCALE.size(); ++i) {
        const std::string& name = SCALE[i].first;
        // Exactly one character, the octave, may follow the name.
        if (note.size() != name.size() + 1 || note.compare(0, name.size(), name) != 0) continue;
        if (!std::isdigit(static_cast<unsigned char>(note.back()))) continue;
        // A4 gives 4 * 5 + 3 = 23.
        return (note.back() - '0') * static_cast<int>(SCALE.size()) + static_cast<int>(i);
    }
    line.Fail("'" + note + "' is not one of D E F# A B with an octave");
}

double ToHertz(int step) {
    const int size = static_cast<int>(SCALE.size());
    // Step 23 gives 4 * 12 + 9 = 57 semitones, the 440 Hz of A4; step 28 gives 880 Hz.
    const int semitones = step / size * 12 + SCALE.at(step % size).second;  // above C0
    return 440 * std::pow(2, (semitones - 57) / 12.0);
}
}  // namespace Synth
