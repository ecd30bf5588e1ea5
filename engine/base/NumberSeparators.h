// The separators in numbers for the player: "1,234.5" or "1.234,5". Only the numeric formats in
// Format.h use them, such as N0, F1 and #,0. Records, plain ToText and all other output ignore the language.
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
