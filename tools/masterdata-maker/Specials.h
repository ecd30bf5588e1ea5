// The special abilities that equipment asks for. Equal ones share a row.
#pragma once
#include <map>
#include "game/tables/AllTables.h"

namespace Maker {
class Specials {
public:
    Specials();

    // What a sheet says in one cell, as the index of a special ability: the name of a trick ("Pierces"), a
    // stat and its number ("CriRate 3"), or nothing. damageFactor strengthens tricks that do damage of their
    // own.
    int IndexOf(const std::string& cell, int grade = 1, double damageFactor = 1);
    const std::vector<MasterData::SpecialAbilityTable>& Rows() const { return _rows; }

private:
    struct Trick;
    MasterData::SpecialAbilityTable MakeTrick(const Trick& trick, int grade, double damageFactor) const;
    int Add(const MasterData::SpecialAbilityTable& row);

    std::map<std::string, std::shared_ptr<Trick>> _tricks;
    std::vector<MasterData::SpecialAbilityTable> _rows;
    std::map<std::string, int> _known;  // by the text of the row
};
}  // namespace Maker
