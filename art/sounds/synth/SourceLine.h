// Reads the text sources of sounds and voices: words separated by blanks, one statement a line.
#pragma once
#include <string>
#include <vector>

namespace Synth {
struct Line {
    std::string place;  // file and line, for messages
    std::vector<std::string> words;

    [[noreturn]] void Fail(const std::string& what) const;
    const std::string& Word(size_t index) const;
    double Number(size_t index) const { return ToNumber(Word(index)); }
    double ToNumber(const std::string& word) const;
    // The number after the word `name`, anywhere in the line.
    double Option(const std::string& name, double otherwise) const;
    // Fails unless the words from `first` on are pairs of these options and their values.
    void Expect(size_t first, const std::vector<std::string>& options) const;
};

// A comment starts with a # at the beginning of a word, so F#5 is a note.
std::vector<Line> ReadLines(const std::string& path);

std::vector<std::string> Split(const std::string& text, char separator);
}  // namespace Synth
