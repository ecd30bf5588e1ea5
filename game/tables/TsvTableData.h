// Loads the rules of the game: 21 tables, once at the start of a run.
#pragma once
#include <string>

namespace MasterData {
class TsvTableData {
public:
    static constexpr int NumberOfTable = 21;

    static void Initialize(const std::string& basePath);  // a folder of the resources; reads nothing yet
    // The first error ends the loading and goes to the caller. Tables before it keep their rows, and IsLoaded
    // stays false.
    static void Load();
    static bool IsLoaded();
};
}  // namespace MasterData
