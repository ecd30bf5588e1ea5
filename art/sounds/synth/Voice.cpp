/*
 * Builds the table of voices from a text file. ReadVoices keeps a pointer to the voice being
 * defined, and ReadProperty stores one line in it, converting decibels to gains and the contact
 * time from milliseconds to seconds. FindVoice serves both the copying of voices here and the
 * lookup when music is played.
 */
#include "Voice.h"
#include "Samples.h"
#include "Scale.h"

namespace Synth {
namespace {
void ReadProperty(const Line& line, Voice& voice) {
    const std::string& kind = line.words[0];
    if (kind == "mode") {
        voice.modes.push_back({line.Number(1), Gain(line.Number(2)), line.Number(3)});
    } else if (kind == "case") {
        // A case has a fixed frequency given as a note: A3 is stored as 220 Hz.
        voice.cases.push_back({ToHertz(ToStep(line, line.Word(1))), Gain(line.Number(2)), line.Number(3)});
    } else if (kind == "wire") {
        voice.wire = {line.Number(1), line.Number(2), line.Number(3), line.Number(4)};
    } else if (kind == "air") {
        // Six numbers come first, so options can only start at word 7.
        line.Expect(7, {"grains"});
        voice.airs.push_back({line.Number(1), line.Number(2), line.Number(3), Gain(line.Number(4)),
                              line.Number(5), line.Number(6), line.Option("grains", 0)});
    } else if (kind == "strike") {
        voice.strike = line.Number(1) / 1000;
    } else if (kind == "bend") {
        voice.bendCents = line.Number(1);
        voice.bendSeconds = line.Number(2);
    } else if (kind == "wobble") {
        voice.wobbleCents = line.Number(1);
        voice.wobbleHertz = line.Number(2);
    } else if (kind == "twin") {
        voice.twinCents = line.Number(1);
    } else if (kind == "blow") {
        voice.blowAttack = line.Number(1);
        voice.blowRelease = line.Number(2);
    } else if (kind == "damp") {
        voice.damp = line.Number(1);
    } else {
        line.Fail("a voice has no '" + kind + "'");
    }
}
}  // namespace

const Voice& FindVoice(const Voices& voices, const Line& line, const std::string& name) {
    const auto found = voices.find(name);
    if (found == voices.end()) line.Fail("there is no voice '" + name + "'");
    // Refers into voices, which must outlive the result.
    return found->second;
}

Voices ReadVoices(const std::string& path) {
    Voices voices;
    Voice* current = nullptr;
    for (const Line& line : ReadLines(path)) {
        if (line.words[0] == "voice") {
            // A new name starts with the defaults; a known one goes on where it stopped. "like"
            // replaces the whole voice, so properties set before it are lost.
            current = &voices[line.Word(1)];
        } else if (line.words[0] == "like" && current) {
            *current = FindVoice(voices, line, line.Word(1));
        } else if (current) {
            ReadProperty(line, *current);
        } else {
            line.Fail("'" + line.words[0] + "' needs a voice before it");
        }
    }
    return voices;
}
}  // namespace Synth
