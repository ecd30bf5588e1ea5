/*
 * Joins base path and table name, lets the derived class read the text and splits it into lines.
 */
#include "game/tables/DataLoader.h"
#include <fmt/format.h>
#include "engine/core/Application.h"
#include "game/tables/CellParser.h"

namespace MasterData {
std::vector<std::string> IDataLoader::Load(const std::string& fileName) const {
    const std::string path = _basePath + "/" + fileName;
    std::optional<std::string> text = ReadText(path);
    if (!text) {
        Engine::App().WriteLog(
            Engine::LogChannel::Warning,
            fmt::format("[{}] MasterData의 Data 파일이 존재하지 않는다. : {}", Name(), path));
        // Without lines, BaseManager::Load adds no rows and carries on.
        return {};
    }
    // A carriage return left on a last cell of 1 would make a bool column false.
    std::erase(*text, '\r');
    const auto lines = Engine::Split(*text, '\n');
    // Copied because the views point into the local text.
    return {lines.begin(), lines.end()};
}

// The name is taken by value since it is used after the wait.
Engine::Task<std::vector<std::string>> IDataLoader::LoadAsync(std::string fileName) const {
    co_await Engine::NextFrame();
    co_return Load(fileName);
}

std::optional<std::string> LoadFromResources::ReadText(const std::string& path) const {
    return Engine::App().resources.ReadFile(path + ".tsv");
}
}  // namespace MasterData
