// Items in the save that the tables do not contain, because another version of the game has saved them. They
// are kept in the save, but hidden from the rest of the game.
#pragma once
#include <algorithm>
#include <iterator>
#include <vector>

namespace Brisel {
template <class Thing>
class UnknownThings {
public:
    // Moves the unknown items out of a list that has just been loaded.
    template <class IsKnown>
    void TakeFrom(std::vector<Thing>& things, const IsKnown& isKnown) {
        const auto first = std::stable_partition(things.begin(), things.end(), isKnown);
        _things.assign(std::make_move_iterator(first), std::make_move_iterator(things.end()));
        things.erase(first, things.end());
    }
    // Returns the list to save: known items, then unknown ones.
    std::vector<Thing> Behind(std::vector<Thing> known) const {
        known.insert(known.end(), _things.begin(), _things.end());
        return known;
    }
    void Clear() { _things.clear(); }

private:
    std::vector<Thing> _things;
};
}  // namespace Brisel
