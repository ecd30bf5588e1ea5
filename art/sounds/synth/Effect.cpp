/*
 * Renders the text description of a sound effect to one WAV file per variant. MakeEffect separates
 * settings from strikes, then PlayEffectLine adds every strike to a stereo mix, which is finally
 * summed to mono, faded out and brought to its loudness.
 */
#include "Effect.h"
#include <cctype>
#include "Loudness.h"
#include "Mix.h"
#include "Scale.h"
#include "Strike.h"
#include "WavFile.h"

namespace Synth {
namespace {
// Renders one line of an effect: TIME VOICE PITCH LEVEL, optionally `hold S` and `times N over S`. Further
// options: `ease` (below 1: the strikes accelerate; above 1: they slow down), `fade` (dB from the first
// strike to the last), `loose` (random delay in ms). Pitches: with A4/B4, each variant has its own; with
// A4,B4, the strikes alternate; "-" for voices without pitch.
void PlayEffectLine(const Line& line, const Voices& voices, int variant, Random& random, Mix& mix) {
    line.Expect(4, {"hold", "times", "over", "ease", "fade", "loose"});
    const Voice& voice = FindVoice(voices, line, line.Word(1));
    // The index wraps around: with "A4/B4" and three variants, the third one plays A4 again.
    const std::vector<std::string> variants = Split(line.Word(2), '/');
    const std::vector<std::string> pitches = Split(variants[variant % variants.size()], ',');
    const int times = static_cast<int>(line.Option("times", 1));
    for (int i = 0; i < times; ++i) {
        // Runs from 0 at the first strike to 1 at the last; five strikes give 0, 0.25, 0.5, 0.75
        // and 1. A single strike gets 0, which avoids a division by zero.
        const double position = times > 1 ? i / (times - 1.0) : 0;
        const std::string& pitch = pitches[i % pitches.size()];
        Strike strike;
        strike.hertz = pitch == "-" ? 0 : ToHertz(ToStep(line, pitch));
        strike.gain = Gain(line.Number(3) + line.Option("fade", 0) * position);
        strike.seconds = line.Option("hold", 0);
        // With "times 5 over 2 ease 2", the third strike comes 2 * 0.5^2 = 0.5 s after TIME. The
        // absolute value makes loose strikes late, never early.
        const double time = line.Number(0) +
                            line.Option("over", 0) * std::pow(position, line.Option("ease", 1)) +
                            line.Option("loose", 0) / 1000 * std::abs(random.Next());
        mix.Add(PlayStrike(line, voice, strike, random), time, 0);
    }
}
}  // namespace

void MakeEffect(const std::vector<Line>& lines, const Voices& voices, const std::string& out) {
    std::map<std::string, Line> settings;
    std::vector<Line> strikes;
    for (const Line& line : lines) {
        // A strike is recognized by the first digit of its time, so half a second must be written
        // as 0.5 and not as .5.
        if (std::isdigit(static_cast<unsigned char>(line.words[0][0]))) {
            strikes.push_back(line);
        } else {
            const std::vector<std::string> known = {"variants", "loud", "length", "fade", "room"};
            if (std::find(known.begin(), known.end(), line.words[0]) == known.end()) {
                line.Fail("an effect has no '" + line.words[0] + "'");
            }
            settings[line.words[0]] = line;
        }
    }
    const auto setting = [&](const std::string& name, size_t index, double otherwise) {
        // Word 0 is the name of the setting, so its values start at index 1.
        return settings.count(name) ? settings[name].Number(index) : otherwise;
    };
    const int variants = static_cast<int>(setting("variants", 1, 1));
    const size_t length = ToSamples(setting("length", 1, 1));
    for (int variant = 0; variant < variants; ++variant) {
        const std::string path = variants > 1 ? out + "_" + std::to_string(variant + 1) : out;
        // Depends on the file name without its folder, so an effect sounds the same wherever it is
        // written, while its variants differ.
        Random random(path.substr(path.rfind('/') + 1));
        Mix mix{Samples(length), Samples(length)};
        for (const Line& line : strikes) PlayEffectLine(line, voices, variant, random, mix);
        CutEnds(mix);
        if (settings.count("room")) AddRoom(mix, setting("room", 1, 0), setting("room", 2, 1));
        Samples mono(length);
        for (size_t i = 0; i < length; ++i) mono[i] = mix.left[i] + mix.right[i];
        // This fade is a share of the length, unlike the option of a strike, which is in dB. By
        // default, the last 30% fade out, including what AddRoom added.
        const double fade = setting("fade", 1, 0.3) * length;
        for (size_t i = 0; i < length; ++i) mono[i] *= Rise((length - 1 - i) / fade);
        std::vector<Samples> channels = {mono};
        // Comes last, since the steps before it change the loudness.
        SetLoudness(channels, setting("loud", 1, -24), false);
        WriteWav(path + ".wav", channels);
    }
}
}  // namespace Synth
