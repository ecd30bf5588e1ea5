// Loads the 21 rule tables, once when the program starts.
#pragma once
#include <string>

namespace MasterData {
class TsvTableData {
public:
    static constexpr int NumberOfTable = 21;

    static void Initialize(const std::string& basePath);  // folder in the resources; reads nothing yet
    // Throws at the first error. Tables loaded before it keep their rows, and IsLoaded stays false.
    static void Load();
    static bool IsLoaded();
};
}  // namespace MasterData
