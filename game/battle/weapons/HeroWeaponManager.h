// The weapons around the hero: the equipped one, and the stage weapons bought on this climb.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BaseCharacter;
class HeroWeapon;
class InGameManager;
class WeaponPositionGroup;

class HeroWeaponManager : public Engine::Component {
public:
    void Init(BaseCharacter& character);
    void CreateAllWeapons();
    void SetChangeHeroWeapon();  // the player has equipped another one
    void DestroyAllWeapons();
    void DestroyWeapon(HeroWeapon* weapon);
    void CheckRefreshWeapon();  // creates all weapons again
    void SetShowMeshRenderer(Engine::SceneObject& parentObj, bool isShow);
    bool CheckExistMonsterInAllWeaponArea() const;
    const std::vector<Engine::Ref<HeroWeapon>>& Weapons() const { return _weaponList; }

    Engine::Ref<BaseCharacter> baseCharacter;  // the hero
    bool isShowMeshRenderer = true;            // also for weapons created later

private:
    void CreateHeroWeapon();
    void CreateStageWeapon();
    const MasterData::HeroEquipmentTable& HeroWeaponRow() const;
    HeroWeapon& CreateWeapon(const MasterData::HeroEquipmentTable& row, int slot);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<WeaponPositionGroup> weaponPositionGroup;
    std::vector<Engine::Ref<HeroWeapon>> _weaponList;
    Engine::Ref<HeroWeapon> _heroWeapon;

    BOOST_DESCRIBE_CLASS(HeroWeaponManager, (Engine::Component), (), (), (weaponPositionGroup))
};
}  // namespace Brisel
