/*
 * Dresses the box animation for one kind of shop box by looking up the pictures of its parts under
 * the box's name.
 */
#include "game/stage/cutins/GachaBoxAniController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "game/items/Lookups.h"

namespace Brisel {
using Helper::Lookups;
ENGINE_COMPONENT(GachaBoxAniController)

void GachaBoxAniController::SetBoxName(const std::string& boxName) {
    imageCloseBox->sprite = Lookups::GetShopSprite(boxName);
    // Two images draw the key, so both get the same picture.
    imageBoxKey->sprite = imageBoxKeyScale->sprite = Lookups::GetShopGachaBoxKeySprite(boxName);
    imageOpenBoxBack->sprite = Lookups::GetShopGachaBoxBackSprite(boxName);
    imageOpenBoxFront->sprite = Lookups::GetShopGachaBoxFrontSprite(boxName);
}
}  // namespace Brisel
