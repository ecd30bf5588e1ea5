#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>
#include <vector>
#include "engine/base/Numbers.h"

namespace Brisel {
// An amount of one currency in the backend's inventory. The name is the decimal item id (ServerItemId).
struct InventoryItem {
    std::string Name;
    std::int64_t Amount = 0;
    friend bool operator==(const InventoryItem&, const InventoryItem&) = default;
    BOOST_DESCRIBE_CLASS(InventoryItem, (), (Name, Amount), (), ())
};
using InventoryItems = std::vector<InventoryItem>;

inline std::int64_t AmountOf(const InventoryItems& items, int itemId) {
    std::int64_t sum = 0;
    for (const InventoryItem& item : items)
        if (item.Name == std::to_string(itemId)) sum = Engine::AddSaturated(sum, item.Amount);
    return sum;
}

// Adds to the entry of the same name, or appends a new one.
inline void AddTo(InventoryItems& items, const InventoryItem& more) {
    for (InventoryItem& item : items)
        if (item.Name == more.Name) return void(item.Amount = Engine::AddSaturated(item.Amount, more.Amount));
    items.push_back(more);
}
}  // namespace Brisel
