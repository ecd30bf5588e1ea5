// Panel of a weapon: its main stats including the hero's bonuses, its special ability, and buttons to sell
// and merge.
#pragma once
#include <vector>
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "engine/core/SceneObject.h"
#include "game/player/Forward.h"
#include "game/stage/workshop/EquipmentInfoType.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class AbilityInfo;
class CostCurrencyInfo;
class EquipmentIconInfo;
class EquipmentInfoPopupController;
class SellCurrencyInfo;

class StageMyWeaponInfo : public Engine::Component {
public:
    // Call before SetData, which reads the mode to decide on the merge button.
    void Init(EquipmentInfoPopupController& popup, EquipmentInfoType type);
    // Replaces the item that the button handlers act on. The popup passes an empty uid for an item
    // without one.
    void SetData(MasterData::EquipmentType type, int index, const std::string& uid);
    // Switches equipmentObj, not the object of this component.
    void SetActive(bool active) { equipmentObj->SetActive(active); }
    // Changes the mode without a new popup. The merge button follows only at the next SetData.
    void SetButtons(EquipmentInfoType type);
    void OnClick_Sell();
    void OnClick_Merge();
    void OnClick_Buy();  // unused in Brisel: only owned weapons are shown

private:
    // Fills the prices and sets up the merge button from the item already stored.
    void ShowActions(const MasterData::HeroEquipmentTable& row);

    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::SceneObject> equipmentObj, heroWeaponMarkObj;
    Engine::Ref<Engine::Image> imageBoardBg;
    Engine::Ref<CostCurrencyInfo> costCurrencyInfo;
    Engine::Ref<SellCurrencyInfo> sellCurrencyInfo;
    Engine::Ref<Engine::Button> btnMerge, btnClose;
    Engine::Ref<EquipmentIconInfo> equipmentIconInfo;
    Engine::Ref<Engine::Text> textName, textFeatureInfo, textSpecialAbilityInfo;
    std::vector<Engine::Ref<AbilityInfo>> abilityInfos;

    // Set by Init; the handlers use it without a check, so Init must come before any click.
    Engine::Ref<EquipmentInfoPopupController> equipmentInfoPopupController;
    MasterData::EquipmentType equipmentType = MasterData::EquipmentType::None;
    // Grade and cost are copies from the table row: grade is needed for the merge check, cost for
    // the purchase.
    int equipmentIndex = 0, grade = 0, cost = 0;
    std::string uniqueID;
    // Until Init runs, the panel counts as information only, with neither sale nor merge.
    EquipmentInfoType infoType = EquipmentInfoType::Info;

    BOOST_DESCRIBE_CLASS(StageMyWeaponInfo, (Engine::Component), (OnClick_Sell, OnClick_Merge, OnClick_Buy),
                         (),
                         (equipmentObj, heroWeaponMarkObj, imageBoardBg, costCurrencyInfo, sellCurrencyInfo,
                          btnMerge, btnClose, equipmentIconInfo, textName, textFeatureInfo,
                          textSpecialAbilityInfo, abilityInfos))
};
}  // namespace Brisel
