// The outfit: Brisel as he is now, the six places on him, and below what else he could wear.
#pragma once
#include "engine/core/Forward.h"
#include "game/menus/equipment/BaseMenuEquipment.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class EquippedManagerListArea;
class EquippedSlot;

class MenuEquippedManager : public BaseMenuEquipment {
public:
    void Init(MainMenuEquipment& menu) override;
    void SetData() override;
    void SetSortingIndex(int sortingIndex) override;
    void SetHero(int heroIndex);  // the one to be seen; 0 changes nothing
    void SetShowSkeletonHero(bool isShow) override;

    // ---- after a change of what he wears
    void RefreshSlot(MasterData::EquipmentType type);
    void RefreshAllSlot();
    void RefreshList();
    void RefreshAllSlotAndList();
    void RefreshMaxHp();  // in the fight, too

    void OpenMyHeroEquipmentInfoPopup(const ViewModel::HeroEquipmentModelData& thing);

    // ---- for developers
    void OnClick_CheatPreHero() { CheatHero(-1); }
    void OnClick_CheatNextHero() { CheatHero(+1); }

    void OnCreate() override;

private:
    void CheatHero(int step);

    Engine::Ref<Engine::Figure> skeletonTransform;
    std::vector<Engine::Ref<EquippedSlot>> equippedSlots;  // by EquipmentType
    Engine::Ref<EquippedManagerListArea> equippedManagerListArea;
    Engine::Ref<Engine::SceneObject> cheatObj;

    BOOST_DESCRIBE_CLASS(MenuEquippedManager, (BaseMenuEquipment),
                         (OnClick_CheatPreHero, OnClick_CheatNextHero), (),
                         (skeletonTransform, equippedSlots, equippedManagerListArea, cheatObj))
};
}  // namespace Brisel
