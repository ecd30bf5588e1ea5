/*
 * Turns the lines of a music source into a loop and writes it as a WAV file. The constructor reads
 * all lines in order, gathering notes into phrases and phrases into parts, with times in beats.
 * Write then converts beats to seconds through the tempo, adds each strike to one stereo mix,
 * filters it, folds the ringing end back to the start and sets the loudness. Phrases must stand
 * before the lines that use them, and the meter before the bars it counts.
 */
#include "Music.h"
#include "Loudness.h"
#include "Mix.h"
#include "Scale.h"
#include "Strike.h"
#include "WavFile.h"

namespace Synth {
namespace {
constexpr double MUSIC_TAIL = 6;     // s; the last notes fade into the next loop
constexpr double MUSIC_LEAD = 0.02;  // s before the first beat, so that the loop ends in a quiet place

struct Note {
    // beat counts from the start of the phrase, and after AddPhrase from the start of the part.
    double beat, beats, decibels;
    std::vector<int> steps;  // of the scale; several for a chord, none for a voice without pitch
};

struct Phrase {
    double beats = 0;
    std::vector<Note> notes;
};

// Reads NOTE[+NOTE…][:BEATS][%TIMES][!|~]. The note is x for a voice without pitch, and - for a rest. %
// repeats it within its length, ! is louder, ~ softer.
void ReadNote(const Line& line, std::string word, double beats, Phrase& phrase) {
    // The signs are cut off from the end, so their order is fixed. With a default of 1 beat,
    // A4:2%4! becomes four notes of half a beat, each 4 dB louder, and the phrase grows by 2
    // beats.
    Note note{phrase.beats, beats, 0, {}};
    if (word.back() == '!' || word.back() == '~') {
        note.decibels = word.back() == '!' ? 4 : -5;
        word.pop_back();
    }
    int times = 1;
    if (const size_t at = word.find('%'); at != std::string::npos) {
        times = static_cast<int>(line.ToNumber(word.substr(at + 1)));
        word.resize(at);
    }
    if (const size_t at = word.find(':'); at != std::string::npos) {
        note.beats = line.ToNumber(word.substr(at + 1));
        word.resize(at);
    }
    // Counted before the return, so that a rest takes its time too.
    phrase.beats += note.beats;
    if (word == "-") return;
    if (word != "x") {
        for (const std::string& pitch : Split(word, '+')) note.steps.push_back(ToStep(line, pitch));
    }
    note.beats /= times;
    for (int i = 0; i < times; ++i, note.beat += note.beats) phrase.notes.push_back(note);
}

// A tempo that changes linearly between the bars for which it is given.
class Tempo {
public:
    // Marks must come in rising order of beats, the first at beat 0, as time before it is not
    // counted.
    void Set(double beat, double perMinute) { _marks.push_back({beat, perMinute}); }

    double Seconds(double beat) const {
        double seconds = 0;
        for (size_t i = 0; i < _marks.size() && _marks[i].first < beat; ++i) {
            const auto [from, speed] = _marks[i];
            const bool isLast = i + 1 == _marks.size();
            const double rise = isLast ? 0 : (_marks[i + 1].second - speed) / (_marks[i + 1].first - from);
            const double beats = (isLast ? beat : std::min(beat, _marks[i + 1].first)) - from;
            // The integral of 60 / tempo over the beats. From 60 to 120 within 4 beats, rise is 15
            // and the time 60 * ln 2 / 15 = 2.77 s. A constant tempo needs the plain quotient,
            // because the other form would divide by zero.
            seconds += 60 * (rise == 0 ? beats / speed : std::log(1 + rise * beats / speed) / rise);
        }
        return seconds;
    }

private:
    std::vector<std::pair<double, double>> _marks;
};

class Music {
public:
    Music(const std::vector<Line>& lines, const Voices& voices) : _voices(voices) {
        for (const Line& line : lines) ReadLine(line);
    }

    void Write(const std::string& out) {
        // The first part sets the length that the others must match; without a part, at() throws.
        const double beats = _parts.at(0).beats;
        const size_t length = ToSamples(_tempo.Seconds(beats));
        _mix = {Samples(length + ToSamples(MUSIC_TAIL)), Samples(length + ToSamples(MUSIC_TAIL))};
        for (const Part& part : _parts) {
            if (part.beats != beats)
                part.line.Fail("has " + std::to_string(part.beats / _meter) + " bars, not " +
                               std::to_string(beats / _meter));
            PlayPart(part);
        }
        // Both run before the fold, so that the echo of the last notes also reaches the beginning.
        CutEnds(_mix);
        AddRoom(_mix, _wet, _roomSeconds);
        // Adds the rest that rings after the end to the beginning, so that the loop has no seam.
        for (Samples* side : {&_mix.left, &_mix.right}) {
            for (size_t i = length; i < side->size(); ++i) (*side)[i - length] += (*side)[i];
            side->resize(length);
        }
        std::vector<Samples> channels = {_mix.left, _mix.right};
        SetLoudness(channels, _loudness, true);
        WriteWav(out + ".wav", channels);
    }

private:
    struct Part {
        Line line;  // part VOICE and options
        double beats = 0;
        std::vector<Note> notes;
    };

    void ReadLine(const Line& line) {
        const std::string& kind = line.words[0];
        if (kind == "tempo") {
            // Bars count from 1: with 4 beats to a bar, bar 5 starts at beat 16.
            _tempo.Set(line.words.size() > 2 ? (line.Number(2) - 1) * _meter : 0, line.Number(1));
        } else if (kind == "meter") {
            _meter = line.Number(1);
        } else if (kind == "loud") {
            _loudness = line.Number(1);
        } else if (kind == "room") {
            _wet = line.Number(1);
            _roomSeconds = line.Number(2);
        } else if (kind == "phrase") {
            // A map keeps its elements in place, so the pointer stays valid while more phrases are
            // added.
            _phrase = &_phrases[line.Word(1)];
            _noteBeats = line.Option("beats", 1);
            ReadBars(line);
        } else if (kind == "part") {
            // From here on, lines without a keyword list phrases for this part instead of
            // continuing the last phrase.
            _phrase = nullptr;
            line.Expect(2, {"level", "side", "spread", "loose", "strum", "lacks"});
            _parts.push_back({line, 0, {}});
        } else if (_phrase) {
            ReadBars(line);
        } else if (!_parts.empty()) {
            for (const std::string& word : line.words) AddPhrase(line, word, _parts.back());
        } else {
            line.Fail("'" + kind + "' is unknown");
        }
    }

    // Notes start after the first bar line; the phrase's name may stand before it.
    void ReadBars(const Line& line) {
        // Words before the first bar line are skipped in continued lines too. remainder() measures
        // the distance to the nearest full bar, so tiny rounding errors on either side pass.
        for (auto word = std::find(line.words.begin(), line.words.end(), "|"); word != line.words.end();
             ++word) {
            if (*word != "|") {
                ReadNote(line, *word, _noteBeats, *_phrase);
            } else if (std::abs(std::remainder(_phrase->beats, _meter)) > 1e-6) {
                line.Fail("a bar has " + std::to_string(std::fmod(_phrase->beats, _meter)) + " beats, not " +
                          std::to_string(_meter));
            }
        }
    }

    // Reads PHRASE[*TIMES][@DECIBELS][/STEPS]; five steps are an octave. "-" is a bar of silence.
    void AddPhrase(const Line& line, const std::string& word, Part& part) {
        // Takes the number from behind the sign up to the next sign, so the order of modifiers is
        // free: in verse*2@-3/5, @ gives -3.
        const auto modifier = [&](char sign, double otherwise) {
            const size_t at = word.find(sign);
            if (at == std::string::npos) return otherwise;
            return line.ToNumber(word.substr(at + 1, word.find_first_of("*@/", at + 1) - at - 1));
        };
        const std::string name = word.substr(0, word.find_first_of("*@/"));
        if (name != "-" && !_phrases.count(name)) line.Fail("there is no phrase '" + name + "'");
        const Phrase phrase = name == "-" ? Phrase{_meter, {}} : _phrases[name];
        for (int i = 0; i < modifier('*', 1); ++i, part.beats += phrase.beats) {
            for (Note note : phrase.notes) {
                note.beat += part.beats;
                note.decibels += modifier('@', 0);
                for (int& step : note.steps) step += static_cast<int>(modifier('/', 0));
                part.notes.push_back(note);
            }
        }
    }

    void PlayPart(const Part& part) {
        const Line& line = part.line;
        const Voice& voice = FindVoice(_voices, line, line.Word(1));
        const auto lacks = std::find(line.words.begin(), line.words.end(), "lacks");
        const int missing =
            lacks == line.words.end() ? -1 : ToStep(line, line.Word(lacks - line.words.begin() + 1));
        // The seed is the voice's name and the index of the part, so each run gives the same
        // sound. `part` must be the element of _parts itself, not a copy, for the subtraction to
        // hold.
        Random random(line.Word(1) + std::to_string(&part - _parts.data()));
        for (const Note& note : part.notes) {
            // loose is the longest delay in ms; abs() keeps notes from starting early.
            double start = MUSIC_LEAD + _tempo.Seconds(note.beat) +
                           line.Option("loose", 0) / 1000 * std::abs(random.Next());
            Strike strike;
            strike.gain = Gain(line.Option("level", 0) + note.decibels + 0.8 * random.Next());
            // The difference of two times, so that a tempo change within the note counts.
            strike.seconds = _tempo.Seconds(note.beat + note.beats) - _tempo.Seconds(note.beat);
            if (note.steps.empty())
                _mix.Add(PlayStrike(line, voice, strike, random), start, line.Option("side", 0));
            for (int step : note.steps) {
                if (step == missing) continue;
                strike.hertz = ToHertz(step);
                // Low notes to the left, high ones to the right, as on a piano; A4 is in the middle.
                const double side = line.Option("side", 0) + line.Option("spread", 0) * (step - 23) / 10.0;
                _mix.Add(PlayStrike(line, voice, strike, random), start, std::clamp(side, -1.0, 1.0));
                // Spreads a chord in the order of its steps: with strum 20, three notes start at
                // 0, 20 and 40 ms. A step left out adds no delay.
                start += line.Option("strum", 0) / 1000;
            }
        }
    }

    const Voices& _voices;
    std::map<std::string, Phrase> _phrases;
    std::vector<Part> _parts;
    Phrase* _phrase = nullptr;  // being read
    double _noteBeats = 1;
    double _meter = 4, _loudness = -22, _wet = 0, _roomSeconds = 1;
    Tempo _tempo;
    Mix _mix;
};
}  // namespace

void MakeMusic(const std::vector<Line>& lines, const Voices& voices, const std::string& out) {
    Music(lines, voices).Write(out);
}
}  // namespace Synth
