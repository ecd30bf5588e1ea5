/*
 * Looks up the chosen hero whenever the object is enabled, so a choice made while it was hidden
 * appears the next time it is shown.
 */
#include "game/items/ChosenHero.h"
#include "engine/animation/Figure.h"
#include "engine/base/Numbers.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "game/items/Lookups.h"
#include "game/player/DataHelper.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
ENGINE_COMPONENT(ChosenHero)

void ChosenHero::OnEnable() {
    const int chosen = Helper::DataHelper::HeroIndex();
    // Index 0 means that no hero is chosen yet, so there is no row to look up.
    if (chosen == 0) return;
    const auto& hero = MasterData::Extension::TableExtension::GetHeroTableFromHeroIndex(chosen);
    if (auto* figure = Owner().Get<Engine::Figure>()) figure->SetSkin(hero.SkinName);
    // The table holds the icon as text, but the sprite is found by number.
    if (auto* image = Owner().Get<Engine::Image>())
        image->sprite = Helper::Lookups::GetHeroSprite(Engine::ParseInt(hero.IconName).value);
}
}  // namespace Brisel
