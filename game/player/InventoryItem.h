#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>
#include <vector>

namespace Brisel {
// An amount of one currency as the backend counts it: the name is the item's number in decimal digits.
struct InventoryItem {
    std::string Name;
    std::int64_t Amount = 0;
    friend bool operator==(const InventoryItem&, const InventoryItem&) = default;
    BOOST_DESCRIBE_CLASS(InventoryItem, (), (Name, Amount), (), ())
};
using InventoryItems = std::vector<InventoryItem>;
}  // namespace Brisel
