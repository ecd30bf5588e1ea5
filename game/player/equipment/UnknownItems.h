// Items in the save that the tables do not contain, because another version of the game has saved them. They
// are kept in the save, but hidden from the rest of the game.
#pragma once
#include <algorithm>
#include <iterator>
#include <vector>

namespace Brisel {
template <class Item>
class UnknownItems {
public:
    // Moves the unknown items out of a list that has just been loaded.
    template <class IsKnown>
    void MoveFrom(std::vector<Item>& items, const IsKnown& isKnown) {
        const auto first = std::stable_partition(items.begin(), items.end(), isKnown);
        _items.assign(std::make_move_iterator(first), std::make_move_iterator(items.end()));
        items.erase(first, items.end());
    }
    // Returns the list to save: known items, then unknown ones.
    std::vector<Item> AppendTo(std::vector<Item> known) const {
        known.insert(known.end(), _items.begin(), _items.end());
        return known;
    }
    void Clear() { _items.clear(); }

private:
    std::vector<Item> _items;
};
}  // namespace Brisel
