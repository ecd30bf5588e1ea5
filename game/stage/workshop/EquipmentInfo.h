// One offer of the workshop, with its stats and price. A bought offer leaves an empty place; if it was
// merged, an animated light flies to the upgraded weapon.
#pragma once
#include <memory>
#include <vector>
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "engine/ui/controls/ListView.h"
#include "game/player/Forward.h"
#include "game/player/records/EquipmentData.h"
#include "game/stage/workshop/EquipmentInfoType.h"
#include "game/stage/workshop/WeaponAbilityCellData.h"
#include "game/tables/Forward.h"

namespace Brisel {
class AbilityInfo;
class CostCurrencyInfo;
class EquipmentIconInfo;
class EquipmentTypeBgIconInfo;
class StageClearRewardPopupController;
class StageEquipmentMergeAni;
class WeaponAbilityBaseCellView;

// Acts as the source of its own list: SetListData hands this object to the scroller, which calls
// back the three overrides below.
class EquipmentInfo : public Engine::Component, public Engine::ListSource {
public:
    // Call before any other method; it supplies the popup and the purpose.
    void Init(StageClearRewardPopupController& popup, int position, EquipmentInfoType type);
    // The entry for offers, as it copes with an item that has no table row. SetData requires one.
    void SetDataFromSelectableStageEquipment(const ViewModel::EquipmentData& offer);
    void SetData(MasterData::EquipmentType type, int index, const std::string& uid);
    void SetTutorialData();  // the free offer of the tutorial
    // Call after the hero's bonuses have changed. Without effect on a relic.
    void RefreshAbility();
    void SetActive(bool active);
    bool IsActive() const;
    void SetButtons(EquipmentInfoType type);
    void PlayAppear();  // animation of a new offer
    bool IsAppearing() const;

    void OnClick_Buy();
    void CheckExistMergeableStageEquipment();  // shows a light if the purchase would be merged

    // The index passed to these methods refers to data, so they are valid only for the entries of
    // the last SetListData.
    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

private:
    // What weapons and relics have in common, so that SetData can treat both alike. The grade is
    // not part of it; ShowWeapon and ShowRelic store it in the field.
    struct Description {
        std::string name, feature;
        int cost = 0;
    };
    Description ShowWeapon();
    Description ShowRelic();
    void SetListData();
    bool CanMerge() const;
    void HideEquipmentObjAni();
    Engine::Task<> PlayMergeAni(std::string upgradedWeaponId);
    void MergeAniMoveComplete(const std::string& upgradedWeaponId);
    const WeaponAbilityBaseCellView& CellTemplateOf(int dataIndex) const;

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::Image> imageBoardBg;
    Engine::Ref<Engine::CanvasGroup> equipmentObj;  // all except the empty place
    Engine::Ref<Engine::TweenAnimation> appearAni, hideEquipmentObjAni;
    Engine::Ref<EquipmentTypeBgIconInfo> equipmentTypeBgIconInfo;
    Engine::Ref<CostCurrencyInfo> costCurrencyInfo;
    Engine::Ref<EquipmentIconInfo> equipmentIconInfo;
    Engine::Ref<Engine::Text> textName, textFeatureInfo;
    std::vector<Engine::Ref<AbilityInfo>> abilityInfos;  // for relics
    Engine::Ref<Engine::ListView> scroller;              // for weapons
    // Templates, told apart by address when a cell is named.
    Engine::Ref<WeaponAbilityBaseCellView> atkCellView, normalCellView, specialCellView;
    Engine::Ref<StageEquipmentMergeAni> stageEquipmentMergeAni;
    // 0.6 is only the default, since the field is listed in BOOST_DESCRIBE_CLASS and can be set
    // from outside.
    float mergeAniCompleteDelayTime = 0.6f;  // seconds; the duration of the light's flight

    // Empty until Init.
    Engine::Ref<StageClearRewardPopupController> popupController;
    int arrIndex = 0;
    MasterData::EquipmentType equipmentType = MasterData::EquipmentType::None;
    // The cost is the normal price for the current stage, even while the tutorial shows the offer
    // as free.
    int equipmentIndex = 0, grade = 0, cost = 0;
    std::string uniqueID;
    EquipmentInfoType infoType = EquipmentInfoType::Buy;
    bool isWeapon = false, isTutorial = false;
    // Points to a table row that the card does not own. It keeps the last weapon while a relic is
    // shown, so check isWeapon as well.
    const MasterData::HeroEquipmentTable* heroEquipmentTableData = nullptr;
    // Held by pointer, since the entries are of different derived types and CellTemplateOf
    // distinguishes them by type.
    std::vector<std::unique_ptr<WeaponAbilityCellData>> data;

    BOOST_DESCRIBE_CLASS(EquipmentInfo, (Engine::Component), (OnClick_Buy), (),
                         (imageBoardBg, equipmentObj, appearAni, hideEquipmentObjAni, equipmentTypeBgIconInfo,
                          costCurrencyInfo, equipmentIconInfo, textName, textFeatureInfo, abilityInfos,
                          scroller, atkCellView, normalCellView, specialCellView, stageEquipmentMergeAni,
                          mergeAniCompleteDelayTime))
};
}  // namespace Brisel
