/*
 * Builds a text of tab-separated lines from the icon names in the tables. The lines pass through a
 * set, which merges repeated ones, such as the icon that all grades of an item share, and sorts
 * them, so the order of the table rows does not affect the result.
 */
#include "tools/masterdata-maker/Sprites.h"
#include <set>

namespace Maker {
using namespace MasterData;

std::string SpriteList(const Equipment& equipment, const std::vector<HeroTable>& heroes,
                       const std::vector<PlayerGrowthTable>& growth, const std::vector<Shop>& offers) {
    std::set<std::string> lines;
    const auto add = [&](const std::string& folder, const std::string& name, const std::string& drawing) {
        lines.insert("Ui/" + folder + name + "\t" + drawing + "\n");
    };
    for (const auto& item : equipment.equipment) add("Equipment/Hero/", item.IconName, item.IconName);
    for (const auto& relic : equipment.relics) add("Equipment/Stage/", relic.IconName, relic.IconName);
    for (const auto& hero : heroes) add("Hero/", hero.IconName, "hero-icon-" + hero.IconName);
    for (const auto& stat : growth) add("PlayerGrowth/", stat.SpriteName, stat.SpriteName);
    for (const auto& offer : offers) {
        add("Shop/", offer.IconName, offer.IconName);
        if (offer.ShopItemType != ItemType::Box) continue;
        add("Shop/", offer.IconName + "_Back", offer.IconName + "-back");
        add("Shop/", offer.IconName + "_Front", offer.IconName + "-front");
        // Replaces what precedes the first hyphen: an icon "box-gold" would give "key-gold". A
        // box's icon name must contain a hyphen, otherwise substr throws.
        add("Shop/", offer.IconName + "_Key", "key" + offer.IconName.substr(offer.IconName.find('-')));
    }
    std::string text;
    for (const std::string& line : lines) text += line;
    return text;
}
}  // namespace Maker
