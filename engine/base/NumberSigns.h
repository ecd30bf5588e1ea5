// How the player reads numbers: "1,234.5" or "1.234,5". Format's forms N and F and those drawn by example
// follow it; whatever else writes numbers (records, addresses, plain ToText) is the same in every country.
#pragma once

namespace Engine {
struct NumberSigns {
    char group = ',', point = '.';
};
void SetNumberSigns(NumberSigns signs);  // by whoever sets the language of the texts

// While it lives, all forms write numbers as in every country.
class WorldwideNumbers {
public:
    WorldwideNumbers();
    ~WorldwideNumbers();
    WorldwideNumbers(const WorldwideNumbers&) = delete;

private:
    NumberSigns _shown;
};
}  // namespace Engine
