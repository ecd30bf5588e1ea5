/*
 * Fills one row of the growth list and buys its upgrade. SetData binds the row to a stat, and
 * UpdateData then works out how many levels the next purchase covers, the value after it and its
 * cost. Purchases and price refreshes share two results, _growthMultiValue and _isBtnInteractable:
 * the button may repeat only while the first is above 0 and the second is true. After a purchase
 * the list refreshes its visible rows, so this row computes both again.
 */
#include "game/menus/growth/PlayerGrowthCellView.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/items/money/CostCurrencyInfo.h"
#include "game/menus/growth/PlayerGrowthButton.h"
#include "game/menus/growth/PlayerGrowthListArea.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/SharedViews.h"
#include "game/tables/hero/PlayerGrowthTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/ColorHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using Engine::Format;
using Helper::DataHelper;
using Helper::LocalizeHelper;
using MasterData::AbilityType;
using VelmorGames::TweenExt;
ENGINE_COMPONENT(PlayerGrowthCellView)

void PlayerGrowthCellView::OnCreate() {
    RemoveCheatPanelInRelease(cheatObj);
    btnGrowth->Init(*this);
}

void PlayerGrowthCellView::SetData(PlayerGrowthListArea& list, const MasterData::PlayerGrowthTable& row) {
    _list = &list;
    _row = &row;
    playerGrowthValueTableList =
        &MasterData::Extension::TableExtension::GetPlayerGrowthValueTableListFromAbility(row.AbilityType);
    imageIcon->sprite = Helper::Lookups::GetPlayerGrowthSprite(row.SpriteName);
    costCurrencyInfo->SetCurrencyType(row.CostCurrencyType);
    costCurrencyInfo->SetSprite();
    // The tutorial finds this button by its name.
    if (row.AbilityType == AbilityType::AtkValue) btnGrowth->Owner().SetName("growthBuyButton_AtkValue");
    UpdateData();
}

// ---- content

void PlayerGrowthCellView::UpdateData() {
    if (cheatObj) cheatObj->SetActive(DataHelper::IsCheat());
    textInfo->SetText(Helper::Lookups::GetAbilityNameFromType(_row->AbilityType));
    const int level = _playerViewModel->GetPlayerGrowthLevel(_row->AbilityType);
    // ShowLevel comes first because it sets _growthMultiValue, which ShowValue and UpdateCost
    // read.
    ShowLevel(level);
    ShowValue(level);
    UpdateCost();
}

// An old save may contain a level above the cap of the current tables; then no upgrade is offered.
void PlayerGrowthCellView::ShowLevel(int level) {
    const int cap = ViewModel::PlayerGrowth::GetMaxLevel(*playerGrowthValueTableList,
                                                         _playerViewModel->stageData.ReachedMaxStage);
    // With a cap of 100, level 97 and 10 levels per purchase, 3 levels are left to buy; level 105
    // gives -5, raised to 0, and the button gives way to btnGrowthMax.
    _growthMultiValue = std::clamp(cap - level, 0, _list->LevelsPerPurchase());
    textMaxLevelInfo->SetText(Format(LocalizeHelper::FromGame("KEY_MAX_LEVEL_X"), cap));
    textLevel->SetText(Format(LocalizeHelper::FromCommon("Level_X"), level));
    btnGrowth->SetActive(_growthMultiValue > 0);
    btnGrowthMax->SetActive(_growthMultiValue == 0);
}

void PlayerGrowthCellView::ShowValue(int level) {
    const int now = ViewModel::PlayerGrowth::GetGrowthValue(*playerGrowthValueTableList, level);
    const int next =
        ViewModel::PlayerGrowth::GetGrowthValue(*playerGrowthValueTableList, level + _growthMultiValue);
    // With 50 now and 60 next, the text is "+50 > +60", the second part in color; at the cap only
    // "+50" remains.
    std::string text = now != 0 ? Format("+{0}", now) : "0";
    if (next > 0 && _growthMultiValue > 0)
        text +=
            " > " + KX_Util::CombineTextWithColorCode(Helper::ColorHelper::NextCode, Format("+{0}", next));
    textAbilityValueInfo->SetText(text);
}

void PlayerGrowthCellView::UpdateCost() {
    // Also runs when gold changes, without ShowLevel, so it uses the level count from the last
    // UpdateData.
    const int level = _playerViewModel->GetPlayerGrowthLevel(_row->AbilityType);
    const int cost = ViewModel::PlayerGrowth::GetGrowthCostForNext(*_row, *playerGrowthValueTableList, level,
                                                                   _growthMultiValue);
    _isBtnInteractable = _playerViewModel->IsEnoughCurrency(_row->CostCurrencyType, cost);
    costCurrencyInfo->SetCost(cost);
    // Ends a hold as soon as the next purchase is too expensive or the cap is reached; OnStep then
    // stops without waiting for the release.
    if (!_isBtnInteractable || _growthMultiValue == 0) btnGrowth->SetDisable();
}

// ---- buying

void PlayerGrowthCellView::CheckEnableGrowth() {
    if (_isBtnInteractable && _growthMultiValue > 0)
        btnGrowth->SetEnable();
    else
        btnGrowth->SetDisable();
}

void PlayerGrowthCellView::OnGrowth() {
    if (!_isBtnInteractable)
        return Helper::SharedViews::SetToast(LocalizeHelper::FromCommon("Not_Enough_Currency"));
    // A refused purchase ends here, without animation or refresh.
    if (!_playerViewModel->BuyGrowth(*_row, _growthMultiValue)) return;
    TweenExt::DORestartAll(*aniGrowth);
    _list->OnGrowth(_row->AbilityType);
}

// ---- for developers

void PlayerGrowthCellView::Cheat_OnClick_Reset() {
    if (!DataHelper::IsCheat()) return;
    // Back to level 1, followed by the same refresh as after a purchase.
    _playerViewModel->SetPlayerGrowthLevel(_row->AbilityType, 1);
    _list->OnGrowth(_row->AbilityType);
}
}  // namespace Brisel
