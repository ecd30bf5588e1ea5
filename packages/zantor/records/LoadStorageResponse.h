#pragma once
#include "packages/zantor/records/Record.h"

namespace ZantorSDK::DTOs {
// A storage slot. One that was never saved is a success with an empty text: only a failed load has no Result,
// so that nobody takes it for an empty save and overwrites what is there.
struct LoadStorageResponse {
    bool Result = false;
    std::optional<std::string> Data;
    Engine::DateTime LastModified;  // in the device's time zone
};
BOOST_DESCRIBE_STRUCT(LoadStorageResponse, (), (Result, Data, LastModified))
}  // namespace ZantorSDK::DTOs
