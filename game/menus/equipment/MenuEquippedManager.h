// The outfit page: the hero with the current equipment, the six slots, and a list of all other equipment.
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
    void SetHero(int heroIndex);  // the displayed hero; ignored if 0
    void SetShowSkeletonHero(bool isShow) override;

    // ---- updates after a change of equipment
    void RefreshSlot(MasterData::EquipmentType type);
    void RefreshAllSlot();
    void RefreshList();
    void RefreshAllSlotAndList();
    void RefreshMaxHp();  // also in the running battle

    void OpenMyHeroEquipmentInfoPopup(const ViewModel::HeroEquipmentModelData& equipment);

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
