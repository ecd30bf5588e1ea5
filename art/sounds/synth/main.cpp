// Renders the text sources of the sounds to WAV files, and measures rendered ones.
//
// Sounds are produced by modal synthesis. A voice, such as a tin lid or a wire, is a sum of modes:
// frequencies that decay at their own rates, all excited by one soft pulse, the strike. Breath, paper and
// sparks are filtered noise instead. voices.txt defines the voices; effects and music only list when each one
// is struck, and how.
//
// The strikes are mixed, filtered at both ends of the spectrum, given reverberation, and scaled to the
// loudness that the source specifies.

#include <algorithm>
#include <iostream>
#include "Effect.h"
#include "Measure.h"
#include "Music.h"

// synth make VOICES SOURCE OUT: writes OUT.wav, or OUT_1.wav and so on if the source has variants.
// synth measure WAV…: prints one line per file.
int main(int count, char** arguments) try {
    using namespace Synth;
    const std::vector<std::string> words(arguments + 1, arguments + count);
    if (words.size() == 4 && words[0] == "make") {
        const Voices voices = ReadVoices(words[1]);
        const std::vector<Line> lines = ReadLines(words[2]);
        const auto isPart = [](const Line& line) { return line.words[0] == "part"; };
        if (std::any_of(lines.begin(), lines.end(), isPart)) {
            MakeMusic(lines, voices, words[3]);
        } else {
            MakeEffect(lines, voices, words[3]);
        }
    } else if (words.size() > 1 && words[0] == "measure") {
        for (size_t i = 1; i < words.size(); ++i) Measure(words[i]);
    } else {
        std::cerr << "synth make VOICES SOURCE OUT, or synth measure WAV…\n";
        return 2;
    }
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
