/*
 * Splits a text file into lines of words and gives checked access to them. Each line remembers its
 * place, so a failed check can throw a message that names it. ReadLines drops lines without words,
 * so each Line it returns has at least one and words[0] can be read unchecked.
 */
#include "SourceLine.h"
#include <algorithm>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace Synth {
void Line::Fail(const std::string& what) const { throw std::runtime_error(place + ": " + what); }

const std::string& Line::Word(size_t index) const {
    if (index >= words.size()) Fail("something is missing after '" + words.back() + "'");
    return words[index];
}

double Line::ToNumber(const std::string& word) const {
    size_t used = 0;
    double value = 0;
    try {
        value = std::stod(word, &used);
    } catch (const std::logic_error&) {
    }
    // stod throws if there is no number or it is out of range, and used stays 0; 12x stops after 2
    // of 3 characters and fails too.
    if (used == 0 || used != word.size()) Fail("'" + word + "' is not a number");
    return value;
}

double Line::Option(const std::string& name, double otherwise) const {
    const auto found = std::find(words.begin(), words.end(), name);
    return found == words.end() ? otherwise : Number(found - words.begin() + 1);
}

void Line::Expect(size_t first, const std::vector<std::string>& options) const {
    for (size_t i = first; i < words.size(); i += 2) {
        const bool isKnown = std::find(options.begin(), options.end(), words[i]) != options.end();
        if (!isKnown) Fail("there is no option '" + words[i] + "'");
        // Called only to fail if the value is missing.
        Word(i + 1);
    }
}

std::vector<Line> ReadLines(const std::string& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error(path + ": cannot be read");
    std::vector<Line> lines;
    std::string text;
    for (int number = 1; std::getline(file, text); ++number) {
        Line line{path + ":" + std::to_string(number), {}};
        std::istringstream stream(text);
        for (std::string word; stream >> word && word[0] != '#';) line.words.push_back(word);
        if (!line.words.empty()) lines.push_back(line);
    }
    return lines;
}

std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    // An empty text gives no parts, and a separator at the end adds no empty one.
    for (std::string part; std::getline(stream, part, separator);) parts.push_back(part);
    return parts;
}
}  // namespace Synth
