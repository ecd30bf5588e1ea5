// Interface for loading a table of any row type.
#pragma once

namespace MasterData {
class IMasterDataManager {
public:
    virtual ~IMasterDataManager() = default;
    virtual void Load() = 0;
};
}  // namespace MasterData
