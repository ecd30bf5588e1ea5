#include "game/menus/shop/boxes/ShopBoxGachaRateInfo.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Engine::Format;
using Helper::LocalizeHelper;
ENGINE_COMPONENT(ShopBoxGachaRateInfo)

// Grade colours are made for dark backgrounds; the template sets darker ones for this bright card.
void ShopBoxGachaRateInfo::SetData(int grade, int rate) {
    imageGrade->sprite = Helper::Lookups::GetEquipmentIconGradeBgSprite(grade);
    textGrade->SetText(Format(LocalizeHelper::FromGame("EQUIPMENT_GRADE_X_TIER"),
                              LocalizeHelper::FromGame(Format("EQUIPMENT_GRADE_{0}", grade))));
    textRate->SetText(Format("{0}%", rate));
}
}  // namespace Brisel
