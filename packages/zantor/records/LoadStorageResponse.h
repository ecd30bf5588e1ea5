#pragma once
#include "packages/zantor/records/Record.h"

namespace ZantorSDK::DTOs {
// The content of a storage slot. For a slot that was never saved, Result is true and Data empty. Result is
// false only if loading failed, so that the game never mistakes a failure for an empty save and overwrites
// the slot.
struct LoadStorageResponse {
    bool Result = false;
    std::optional<std::string> Data;
    Engine::DateTime LastModified;  // in the device's time zone
};
BOOST_DESCRIBE_STRUCT(LoadStorageResponse, (), (Result, Data, LastModified))
}  // namespace ZantorSDK::DTOs
