/*
 * Shows one item as a card and handles its purchase. Init comes first, since buying and merging
 * use the popup without a test. SetData then looks up the table row through ShowWeapon or
 * ShowRelic, which also set the grade, and derives texts, price and merge light from it. A
 * weapon's stats become entries in data, which the list reads back through the cell methods; a
 * relic uses the fixed rows in abilityInfos. OnClick_Buy empties the card and reports to the
 * popup, either directly or after the merge animation.
 */
#include "game/stage/workshop/EquipmentInfo.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/AbilityInfo.h"
#include "game/items/EquipmentIconInfo.h"
#include "game/items/EquipmentTypeBgIconInfo.h"
#include "game/items/ItemTexts.h"
#include "game/items/Lookups.h"
#include "game/items/money/CostCurrencyInfo.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/StageOffers.h"
#include "game/player/equipment/StageTrade.h"
#include "game/player/PlayerViewModel.h"
#include "game/stage/workshop/StageClearRewardPopupController.h"
#include "game/stage/workshop/StageEquipmentMergeAni.h"
#include "game/stage/workshop/WeaponAbilityCellView.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using namespace Engine;
using Helper::LocalizeHelper;
using Helper::Lookups;
using MasterData::AbilityType;
using MasterData::EquipmentType;
using VelmorGames::TweenExt;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(EquipmentInfo)

namespace {
// An offer is not owned yet and so has no id; this text fills uniqueID, which CanMerge passes on.
constexpr const char* NO_UNIQUE_ID = "none";  // for offers
}  // namespace

void EquipmentInfo::Init(StageClearRewardPopupController& popup, int position, EquipmentInfoType type) {
    popupController = &popup;
    arrIndex = position;
    // Gives each card's button a distinct name: position 0 becomes stageShopBuyButton_0.
    costCurrencyInfo->btnBuy->Owner().SetName(Format("stageShopBuyButton_{0}", arrIndex));
    SetButtons(type);
}

void EquipmentInfo::SetButtons(EquipmentInfoType type) {
    infoType = type;
    // Sell and Info lock the button. CanMerge also reads infoType, so they get no merge light at
    // the next check either.
    costCurrencyInfo->btnBuy->SetInteractable(infoType == EquipmentInfoType::Buy);
}

// ---- available or bought

void EquipmentInfo::SetActive(bool active) {
    // Rewound before opacity and touches are set, so that the values below are the last ones
    // written.
    TweenExt::DORewindAll(*hideEquipmentObjAni);
    // Hidden by opacity and not by deactivating the object, so the card keeps its place.
    equipmentObj->opacity = active ? 1 : 0;
    equipmentObj->takesTouches = active;
}

// Reads the state from the group itself, so there is no second flag to keep in step. An opacity of
// 0.5 during a fade already counts as not active.
bool EquipmentInfo::IsActive() const { return equipmentObj->opacity == 1 && equipmentObj->takesTouches; }
void EquipmentInfo::PlayAppear() { TweenExt::DORestartAll(*appearAni); }
bool EquipmentInfo::IsAppearing() const { return appearAni->Running().IsRunning(); }
void EquipmentInfo::HideEquipmentObjAni() { TweenExt::DORestartAll(*hideEquipmentObjAni); }

// ---- content

void EquipmentInfo::SetDataFromSelectableStageEquipment(const ViewModel::EquipmentData& offer) {
    // An offer found in neither table leaves the place empty. SelectableEquipmentArea passes a
    // default EquipmentData for a card that has no offer.
    const bool exists = TableExtension::GetWeaponTable(offer.equipmentType, offer.equipmentIndex) ||
                        (offer.equipmentType == EquipmentType::StageRelic &&
                         TableExtension::GetStageRelicTable(offer.equipmentIndex));
    if (exists) return SetData(offer.equipmentType, offer.equipmentIndex, NO_UNIQUE_ID);
    // The fields keep the values of the previous item, but IsActive is now false, which stops both
    // OnClick_Buy and CanMerge. The light is switched off separately.
    SetActive(false);
    stageEquipmentMergeAni->SetActive(false);
}

void EquipmentInfo::SetData(EquipmentType type, int index, const std::string& uid) {
    // Has to precede the merge check at the end, which requires an active card.
    SetActive(true);
    equipmentType = type;
    equipmentIndex = index;
    uniqueID = uid;
    // Each new item starts at its normal price, so SetTutorialData has to be called after this
    // method.
    isTutorial = false;
    isWeapon = type == EquipmentType::HeroWeapon || type == EquipmentType::StageWeapon;
    stageEquipmentMergeAni->SetActive(false);
    scroller->Owner().SetActive(isWeapon);
    equipmentTypeBgIconInfo->SetIcon(type);
    equipmentIconInfo->SetData(_equipmentViewModel.Get(), type, index, false);
    // Clears the rows of an earlier relic. Only ShowRelic fills them again; for a weapon they stay
    // hidden and the list takes their place.
    for (const auto& row : abilityInfos) row->SetActive(false);
    // Sets grade as a side effect, so it must run before the board, the name and the merge check
    // use it.
    const Description description = isWeapon ? ShowWeapon() : ShowRelic();
    imageBoardBg->sprite = Lookups::GetCustomBoardGradeBgSprite(grade);
    textName->SetText(Lookups::GetGradeText(grade) + "\n" + description.name);
    textFeatureInfo->SetText(description.feature);
    // The table's cost is only the base; the price also depends on the current stage. The same
    // value is shown and later passed to StageTrade::Buy.
    cost = StageOffers::GetEquipmentCost(_playerViewModel->stageData.SelectStage, description.cost);
    costCurrencyInfo->SetCost(cost);
    CheckExistMergeableStageEquipment();
}

EquipmentInfo::Description EquipmentInfo::ShowWeapon() {
    // The row is used without a test. SetDataFromSelectableStageEquipment checks that it exists;
    // whoever calls SetData directly has to be sure of it.
    heroEquipmentTableData = TableExtension::GetWeaponTable(equipmentType, equipmentIndex);
    grade = heroEquipmentTableData->Grade;
    SetListData();
    return {LocalizeHelper::FromEquipment(heroEquipmentTableData->KeyEquipmentName),
            FeatureNames(*heroEquipmentTableData), heroEquipmentTableData->Cost};
}

EquipmentInfo::Description EquipmentInfo::ShowRelic() {
    const auto* relic = TableExtension::GetStageRelicTable(equipmentIndex);
    grade = relic->Grade;
    ShowAbilities(*relic, abilityInfos);
    return {LocalizeHelper::FromEquipment(relic->KeyEquipmentName), FeatureNames(*relic), relic->Cost};
}

// Changes the displayed price only. The field cost keeps the normal one, and OnClick_Buy goes by
// isTutorial.
void EquipmentInfo::SetTutorialData() {
    isTutorial = true;
    costCurrencyInfo->SetCostFree();
}

// ---- stats of a weapon, including the hero's bonuses

void EquipmentInfo::RefreshAbility() {
    // ShowRelic does not reset heroEquipmentTableData, so the pointer alone is not enough: a card
    // that changed from a weapon to a relic would rebuild the old weapon's list.
    if (isWeapon && heroEquipmentTableData) SetListData();
}

void EquipmentInfo::SetListData() {
    constexpr std::size_t DAMAGE_RATE_COUNT = 5;  // after WeaponAtkValue; atkInfo shows them
    const auto& row = *heroEquipmentTableData;
    const auto atkInfo = Lookups::GetWeaponAtkInfoForTmpSprite(row);
    data.clear();
    for (std::size_t i = 0; i < row.AbilityTypes.size(); ++i) {
        const AbilityType type = row.AbilityTypes[i];
        const bool isAtk = type == AbilityType::WeaponAtkValue;
        // data is empty only before the first entry, so at most one cell gets the attack layout,
        // and only if there is an attack text.
        if (data.empty() && atkInfo)
            data.push_back(std::make_unique<WeaponAtkAbilityCellData>());
        else
            data.push_back(std::make_unique<WeaponNormalAbilityCellData>());
        data.back()->Data = {type, _equipmentViewModel->GetTotalWeaponAbility(row, type),
                             isAtk ? atkInfo.value_or("") : ""};
        // Skips the rates that the attack text already shows. With WeaponAtkValue at index 0, i
        // becomes 5 and the loop raises it to 6, so 1 to 5 get no cell.
        if (isAtk) i += DAMAGE_RATE_COUNT;
    }
    // Always the last entry, and left out if the weapon has no special text.
    if (std::string special = Lookups::GetSpecialAbilityExplain(row, *_equipmentViewModel);
        !special.empty()) {
        data.push_back(std::make_unique<WeaponSpecialAbilityCellData>());
        data.back()->specialExplain = std::move(special);
    }
    // The list asks this object for count, sizes and cells, so data must be complete before the
    // reload.
    scroller->SetSource(*this);
    scroller->Reload();
}

// Picks the template by the entry's dynamic type, with the normal one as fallback. Size and cell
// both come from here, so they cannot disagree. An index out of range throws.
const WeaponAbilityBaseCellView& EquipmentInfo::CellTemplateOf(int dataIndex) const {
    const auto& entry = *data.at(static_cast<std::size_t>(dataIndex));
    if (dynamic_cast<const WeaponAtkAbilityCellData*>(&entry)) return *atkCellView;
    if (dynamic_cast<const WeaponSpecialAbilityCellData*>(&entry)) return *specialCellView;
    return *normalCellView;
}

int EquipmentInfo::GetNumberOfCells(ListView&) { return static_cast<int>(data.size()); }
float EquipmentInfo::GetCellViewSize(ListView&, int dataIndex) {
    return CellTemplateOf(dataIndex).GetTransform().Size().y;
}

CellView& EquipmentInfo::GetCellView(ListView& list, int dataIndex, int) {
    const auto& cellTemplate = CellTemplateOf(dataIndex);
    auto& cell = list.TakeCell(cellTemplate);
    const char* kind = &cellTemplate == atkCellView.Get()       ? "atk"
                       : &cellTemplate == specialCellView.Get() ? "special"
                                                                : "normal";
    // Name and content are set on every call, so nothing depends on what the cell showed before.
    cell.Owner().SetName(Format("[Row] {0} ability {1} ", kind, dataIndex));
    cell.SetData(*data[static_cast<std::size_t>(dataIndex)]);
    return cell;
}

// ---- buying

void EquipmentInfo::OnClick_Buy() {
    // An inactive card is empty or already bought, so a second click does nothing.
    if (!IsActive() || IsAppearing()) return;  // the player has not seen a new offer yet
    StageTrade::Purchase purchase;
    if (isTutorial)  // the free offer stays in the saved list, and returns at its normal price
        _equipmentViewModel->AddStageEquipmentModelData(equipmentType, equipmentIndex);
    else
        purchase = StageTrade::Buy(equipmentType, equipmentIndex, cost);
    // Returns before the card is emptied, so a refused offer stays and can be tried again.
    if (purchase.refusal) return popupController->SetToastMessage(LocalizeHelper::FromGame(purchase.refusal));
    SetActive(false);
    // Without an id the item is a new one; with an id, an owned weapon was upgraded instead.
    if (purchase.upgradedWeaponId.empty())
        popupController->ShowNewItem(equipmentType, equipmentIndex);
    else
        PlayMergeAni(purchase.upgradedWeaponId).Forget();
}

// ---- merging

// A purchase is merged into an equal weapon if all slots are in use.
bool EquipmentInfo::CanMerge() const {
    // While a slot is free the purchase takes that slot, so nothing is merged. The active check
    // excludes places already emptied.
    return !_equipmentViewModel->IsEnableAddWeaponCount() && infoType == EquipmentInfoType::Buy &&
           equipmentType == EquipmentType::StageWeapon && IsActive() &&
           _equipmentViewModel->CheckEnableMerge(equipmentIndex, grade, uniqueID);
}

void EquipmentInfo::CheckExistMergeableStageEquipment() {
    const bool canMerge = CanMerge();
    stageEquipmentMergeAni->SetActive(canMerge);
    // The light takes the color of the next grade: an offer of grade 2 passes 3.
    if (canMerge) stageEquipmentMergeAni->SetColor(grade + 1);
}

// A light flies to the upgraded weapon, if its icon is visible.
Task<> EquipmentInfo::PlayMergeAni(std::string upgradedWeaponId) {
    if (const SceneObject* icon = popupController->GetStageEquipmentMergeTarget(upgradedWeaponId)) {
        // Lifted in MergeAniMoveComplete, so every path that sets the block has to reach that
        // call.
        popupController->SetActiveTouchBlock(true);
        HideEquipmentObjAni();
        stageEquipmentMergeAni->SetActive(true);
        stageEquipmentMergeAni->SetActiveEdgeEffectParent(false);
        stageEquipmentMergeAni->SetTarget(*icon);
        // Flight and wait use the same duration, so the weapon is updated when the light arrives.
        stageEquipmentMergeAni->PlayFlyEffect(mergeAniCompleteDelayTime);
        co_await Delay(mergeAniCompleteDelayTime);
    }
    MergeAniMoveComplete(upgradedWeaponId);
}

// Also reached directly when there is no visible icon; then no block was set, and lifting it is
// only a repetition.
void EquipmentInfo::MergeAniMoveComplete(const std::string& upgradedWeaponId) {
    popupController->SetActiveTouchBlock(false);
    popupController->ShowUpgradedWeapon(upgradedWeaponId);
}
}  // namespace Brisel
