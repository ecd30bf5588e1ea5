// What the loading of all tables needs to know of each.
#pragma once

namespace MasterData {
class IMasterDataManager {
public:
    virtual ~IMasterDataManager() = default;
    virtual void Load() = 0;
};
}  // namespace MasterData
