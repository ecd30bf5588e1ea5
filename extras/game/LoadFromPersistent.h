#pragma once
#include "game/tables/DataLoader.h"

namespace MasterData {
// Reads from any folder of the device.
class LoadFromPersistent : public IDataLoader {
public:
    explicit LoadFromPersistent(std::string basePath) : IDataLoader(std::move(basePath)) {}

private:
    const char* Name() const override { return "LoadFromPersistent"; }
    std::optional<std::string> ReadText(const std::string& path) const override;
};
}  // namespace MasterData
