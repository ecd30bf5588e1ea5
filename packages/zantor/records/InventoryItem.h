#pragma once
#include <cstdint>

#include "packages/zantor/records/Record.h"

namespace ZantorSDK::DTOs {
// An amount of one item. Saves contain lists of these, so the member names are keys on the disk.
struct InventoryItem {
    std::string Name;
    std::int64_t Amount = 0;
};
BOOST_DESCRIBE_STRUCT(InventoryItem, (), (Name, Amount))
}  // namespace ZantorSDK::DTOs
