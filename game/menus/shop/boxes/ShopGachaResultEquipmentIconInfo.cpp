/*
 * Animates one drawn item. Init must come first: it shrinks the icon and turns off the name and
 * the effects. SetData then sets the sprites, plays the sound and starts the growth; when that
 * ends, OnComplete_Ani fills in the name.
 */
#include "game/menus/shop/boxes/ShopGachaResultEquipmentIconInfo.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/services/AudioHelper.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using Helper::AudioHelper;
using Helper::Lookups;
using VelmorGames::TweenExt;
ENGINE_COMPONENT(ShopGachaResultEquipmentIconInfo)

void ShopGachaResultEquipmentIconInfo::Init() {
    iconObj->transform.SetLocalScale(Engine::Vector2());
    infoObj->SetActive(false);
    PlayEffectAni(false);
}

void ShopGachaResultEquipmentIconInfo::SetData(const MasterData::HeroEquipmentTable& item, GachaMode mode) {
    constexpr int LAST_COMMON_GRADE = 3;
    // Grade 3 gets the common sound and no effects; grade 4 gets the rare sound and the effects.
    const bool isRare = item.Grade > LAST_COMMON_GRADE;
    AudioHelper::Play(isRare ? Helper::Fx::gacha_get_02 : Helper::Fx::gacha_get_01);
    imageGrade->sprite = Lookups::GetEquipmentIconGradeBgSprite(item.Grade);
    imageIcon->sprite = Lookups::GetEquipmentSprite(item.EquipmentType, item.IconName);
    infoObj->SetActive(false);
    // A single item grows in 0.5 seconds, each of several in 0.2. The callback keeps a reference
    // to the item, so the row must outlive the animation.
    Engine::Tween(iconObj)
        .Scale(1, mode == GachaMode::One ? 0.5f : 0.2f)
        .Ease(Engine::Ease::OutBounce)
        .RealTime()
        .OnComplete(*this, [this, &item, mode] { OnComplete_Ani(item, mode); });
    PlayEffectAni(isRare, item.Grade);
}

// With ten items there is no space for names.
void ShopGachaResultEquipmentIconInfo::OnComplete_Ani(const MasterData::HeroEquipmentTable& item,
                                                      GachaMode mode) {
    infoObj->SetActive(mode == GachaMode::One);
    textName->SetText(Lookups::GetEquipmentGradeAndName(
        item.Grade, Helper::LocalizeHelper::FromEquipment(item.KeyEquipmentName)));
}

void ShopGachaResultEquipmentIconInfo::PlayEffectAni(bool active, int grade) {
    particleImage->SetActive(active);
    // Both loops are switched together, but only one is restarted below.
    for (const auto& loop : {aniEdgeLoopGrade4, aniEdgeLoopGrade5}) loop->SetActive(active);
    if (!active) return;
    // Only grade 5 has its own loop; other rare grades use the one for grade 4.
    Engine::TweenAnimation& loop = grade == 5 ? *aniEdgeLoopGrade5 : *aniEdgeLoopGrade4;
    TweenExt::DORestartAll(loop);  // the other loop has no size until it is played
}
}  // namespace Brisel
