#pragma once
#include <boost/describe.hpp>

namespace Brisel::ViewModel {
// The player's state of one hero in the hero table. Saved in a list.
struct HeroModelData {
    HeroModelData() : Level(1) {}  // for a saved record without a level
    explicit HeroModelData(int heroIndex) : HeroIndex(heroIndex) {}

    int HeroIndex = 0;
    int Level = 0;
    bool IsHave = false;
    bool IsEquipped = false;  // the hero in use

    void SetEquip(bool equipped) { IsEquipped = equipped; }

    // ---- unused in Brisel
    void SetLevel(int level) { Level = level; }
    void AddLevel(int level) { Level += level; }
    void SetHave(bool have) { IsHave = have; }

    BOOST_DESCRIBE_CLASS(HeroModelData, (), (HeroIndex, Level, IsHave, IsEquipped), (), ())
};
}  // namespace Brisel::ViewModel
