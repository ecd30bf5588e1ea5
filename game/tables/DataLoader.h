// Reads the lines of the table files.
#pragma once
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
    // The same in the next frame.
    Engine::Task<std::vector<std::string>> LoadAsync(std::string fileName) const;

protected:
    explicit IDataLoader(std::string basePath) : _basePath(std::move(basePath)) {}

private:
    virtual const char* Name() const = 0;
    virtual bool ReadText(const std::string& path, std::string& text) const = 0;
    std::string _basePath;
};

// Reads from the resources of the game.
class LoadFromResources : public IDataLoader {
public:
    explicit LoadFromResources(std::string basePath) : IDataLoader(std::move(basePath)) {}

private:
    const char* Name() const override { return "LoadFromResources"; }
    bool ReadText(const std::string& path, std::string& text) const override;
};

// Reads from any folder of the device.
class LoadFromPersistent : public IDataLoader {
public:
    explicit LoadFromPersistent(std::string basePath) : IDataLoader(std::move(basePath)) {}

private:
    const char* Name() const override { return "LoadFromPersistent"; }
    bool ReadText(const std::string& path, std::string& text) const override;
};
}  // namespace MasterData
