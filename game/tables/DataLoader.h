// Reads the lines of the table files.
#pragma once
#include <optional>
#include <string>
#include <vector>
#include "engine/core/Task.h"

namespace MasterData {
class IDataLoader : public Engine::TaskOwner {
public:
    virtual ~IDataLoader() = default;
    // Returns the lines of a table without line ends. If the file is missing, logs a warning and returns no
    // lines.
    std::vector<std::string> Load(const std::string& fileName) const;

    // ---- unused in Brisel
    Engine::Task<std::vector<std::string>> LoadAsync(std::string fileName) const;  // in the next frame

protected:
    explicit IDataLoader(std::string basePath) : _basePath(std::move(basePath)) {}

private:
    virtual const char* Name() const = 0;
    virtual std::optional<std::string> ReadText(const std::string& path) const = 0;  // nullopt: no such file
    std::string _basePath;
};

// Reads from the resources of the game.
class LoadFromResources : public IDataLoader {
public:
    explicit LoadFromResources(std::string basePath) : IDataLoader(std::move(basePath)) {}

private:
    const char* Name() const override { return "LoadFromResources"; }
    std::optional<std::string> ReadText(const std::string& path) const override;
};
}  // namespace MasterData
