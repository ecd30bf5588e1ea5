// Developer panel of the shop: gives boxes, equipment and money for free.
#pragma once
#include "engine/core/Container.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class MainMenuShop;

// The handlers are called by buttons, some with a number set by the caller. They need shop for
// their toasts, while the changes themselves go through the two injected view models.
class MainMenuShopCheats : public Engine::Component {
public:
    void Cheat_OnClick_GachaBox_Normal();
    void Cheat_OnClick_GachaBox_Advanced();
    // An amount of 1 shows the item's grade and type; a larger one lists only names.
    void Cheat_OnClick_GachaBox_Special(int amount);
    void Cheat_OnClick_Equipment(int type);
    void Cheat_OnClick_AddHeroEquipmentFromInputIndex();
    void Cheat_OnClick_AddGold(int add);
    void Cheat_OnClick_AddCoin(int add);

private:
    // Not a mere lookup: the returned item has already been added to the player. It makes no cheat
    // check, so callers must do that first.
    const MasterData::HeroEquipmentTable* GetGachaEquipment(int limitMaxGrade);
    void CheatOpenBox(int limitMaxGrade);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<MainMenuShop> shop;

    // The handlers and shop are described by name, so a renamed member must be changed here too.
    BOOST_DESCRIBE_CLASS(MainMenuShopCheats, (Engine::Component),
                         (Cheat_OnClick_GachaBox_Normal, Cheat_OnClick_GachaBox_Advanced,
                          Cheat_OnClick_GachaBox_Special, Cheat_OnClick_Equipment,
                          Cheat_OnClick_AddHeroEquipmentFromInputIndex, Cheat_OnClick_AddGold,
                          Cheat_OnClick_AddCoin),
                         (), (shop))
};
}  // namespace Brisel
