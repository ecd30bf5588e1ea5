#pragma once
#include <cstdint>

#include "packages/zantor/records/Record.h"

namespace ZantorSDK::DTOs {
// So many units of one item. The game also saves lists of these, under the names of the members.
struct InventoryItem {
    std::string Name;
    std::int64_t Amount = 0;
};
BOOST_DESCRIBE_STRUCT(InventoryItem, (), (Name, Amount))
}  // namespace ZantorSDK::DTOs
