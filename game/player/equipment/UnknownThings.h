// A save may come from a newer game, and hold things that the tables of this one do not know. They stay in it, but
// nobody here sees them.
#pragma once
#include <algorithm>
#include <iterator>
#include <vector>

namespace Brisel {
template <class Thing>
class UnknownThings {
public:
    // Out of a list that has just been loaded.
    template <class IsKnown>
    void TakeFrom(std::vector<Thing>& things, const IsKnown& isKnown) {
        const auto first = std::stable_partition(things.begin(), things.end(), isKnown);
        _things.assign(std::make_move_iterator(first), std::make_move_iterator(things.end()));
        things.erase(first, things.end());
    }
    // As it is saved.
    std::vector<Thing> Behind(std::vector<Thing> known) const {
        known.insert(known.end(), _things.begin(), _things.end());
        return known;
    }
    void Clear() { _things.clear(); }

private:
    std::vector<Thing> _things;
};
}  // namespace Brisel
