// The separators in numbers for the player: "1,234.5" or "1.234,5". Only Format's numeric formats use them
// (N, F and pictures). All other output, such as records and plain ToText, does not depend on the language.
#pragma once

namespace Engine {
struct NumberSeparators {
    char group = ',', point = '.';
};
void SetNumberSeparators(NumberSeparators separators);  // called by Localisation when the language changes

// While an instance exists, all formats use the default separators, whatever the language.
class InvariantNumbers {
public:
    InvariantNumbers();
    ~InvariantNumbers();
    InvariantNumbers(const InvariantNumbers&) = delete;

private:
    NumberSeparators _previous;
};
}  // namespace Engine
