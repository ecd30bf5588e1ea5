/*
 * Drives the popup as a small state machine: OnPush picks the first status, and each accepted
 * click moves on through SetStatus or, between relics, through CheckNextStepForRelic. The contents
 * come from RunState, which must stay filled until Finish resets it and sends the game page to its
 * result status. Every step restarts the opening animation, and this is also what locks the
 * buttons for a while.
 */
#include "game/stage/results/BossBoxOpenPopupController.h"
#include "engine/animation/Animator.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/player/equipment/StageOffers.h"
#include "game/player/equipment/StageTrade.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "game/services/AudioHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/results/BossBoxItemBoxKeyCell.h"
#include "game/stage/results/BossBoxItemRelicInfo.h"
#include "game/tables/hero/StageRelicTable.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::RunState;
using MasterData::CurrencyType;
using enum eBossBoxOpenStatus;
ENGINE_COMPONENT(BossBoxOpenPopupController)

static constexpr auto& KEYS = ViewModel::PlayerCurrencies::BOX_KEYS;

void BossBoxOpenPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    SetActiveBackKey(false);
    _gamePageController = parameters.GetValue<Ref<GamePageController>>("game_page");
    _step = 0;
    _relics = RunState::Get().BossBoxRelicList;
    // Coins in the box mean that it is the first one; without them the popup skips the coin step
    // and begins with the keys.
    _isFirstBox = RunState::Get().GetBosBoxItemAmount(CurrencyType::Coin) > 0;
    SetActiveFirstMark(_isFirstBox);
    SetStatus(_isFirstBox ? Coin : BoxKey);
}

// ---- steps

void BossBoxOpenPopupController::SetStatus(eBossBoxOpenStatus status) {
    // Must be set before the Set...Info calls below, because SetTextBoxInfo reads it.
    _status = status;
    if (status == Relic) {
        SetActiveFirstMark(false);
        SetRelicInfo();
    }
    if (status == BoxKey) SetBoxKeyInfo();
    if (status == Coin) SetCoinInfo();
    coinObj->SetActive(status == Coin);
    boxKeyObj->SetActive(status == BoxKey);
    relicObj->SetActive(status == Relic);
    btnOk->Owner().SetActive(status != Relic);
    btnUse->Owner().SetActive(status == Relic);
    btnSell->Owner().SetActive(status == Relic);
    PlayOpenAni();
}

void BossBoxOpenPopupController::PlayOpenAni() {
    boxAni->Play("Open");
    for (const auto& ani : {openAni, buttonsAni}) VelmorGames::TweenExt::DORestartAll(*ani);
    AudioHelper::Play(Helper::Fx::gacha_open);
}

// While the opening tween runs, the click handlers return early, so a double click cannot skip a
// step or sell two relics.
bool BossBoxOpenPopupController::IsContentVisible() const { return !openAni->Running().IsRunning(); }

// Relic steps show the number of the current box counted from 1, so _step 0 gives "1". The other
// steps show how many boxes there are, such as "x3".
void BossBoxOpenPopupController::SetTextBoxInfo() {
    textBoxInfo->SetText(_status == Relic ? std::to_string(_step + 1)
                                          : Format("x{0}", RunState::Get().DropItemBossBoxAmount));
}

void BossBoxOpenPopupController::SetCoinInfo() {
    SetTextBoxInfo();
    textCoinAmount->SetText(std::to_string(RunState::Get().GetBosBoxItemAmount(CurrencyType::Coin)));
}

void BossBoxOpenPopupController::SetBoxKeyInfo() {
    SetTextBoxInfo();
    // Cells and key types are paired by index, and the shorter list sets the limit.
    for (std::size_t i = 0; i < bossBoxItemBoxKeyCellList.size() && i < std::size(KEYS); ++i)
        bossBoxItemBoxKeyCellList[i]->SetData(KEYS[i], RunState::Get().GetBosBoxItemAmount(KEYS[i]));
}

void BossBoxOpenPopupController::SetRelicInfo() {
    SetTextBoxInfo();
    const MasterData::StageRelicTable& relic = *_relics[_step];
    bossBoxItemRelicInfo->SetData(relic.EquipmentType, relic.EquipmentIndex);
    // The price is kept so that OnClick_Sell pays exactly the amount shown.
    _relicSellCost = StageOffers::GetEquipmentCost(RunState::Get().BossBoxRelicStage, relic.Cost);
    textRelicSellCost->SetText("+" + KX_Util::GetThousandCommaText(_relicSellCost));
}

// ---- buttons

// Coins and keys were added when the floor was cleared; this only refreshes the counters.
void BossBoxOpenPopupController::OnClick_Ok() {
    if (!IsContentVisible() || _status == Relic) return;
    if (_status == Coin) {
        _playerViewModel->GetCurrency(CurrencyType::Coin);
        return SetStatus(BoxKey);
    }
    for (const CurrencyType key : KEYS) _playerViewModel->GetCurrency(key);
    // SetRelicInfo reads _relics[_step], so the relic status must not be entered with an empty
    // list.
    if (_relics.empty()) return Finish();
    SetStatus(Relic);
}

void BossBoxOpenPopupController::OnClick_Use() {
    if (IsContentVisible()) CheckNextStepForRelic();
}

void BossBoxOpenPopupController::OnClick_Sell() {
    if (!IsContentVisible()) return;
    // Sells before the step advances, while _step still points to the relic on display.
    StageTrade::SellRelic(_relics[_step]->EquipmentIndex, _relicSellCost);
    CheckNextStepForRelic();
}

void BossBoxOpenPopupController::CheckNextStepForRelic() {
    // With two relics, the first call raises _step to 1 and shows the second relic; the next
    // raises it to 2 and finishes. The panels and buttons are already set for relics, so SetStatus
    // is not needed again.
    if (++_step >= _relics.size()) return Finish();
    PlayOpenAni();
    SetRelicInfo();
}

void BossBoxOpenPopupController::Finish() {
    OnClickClose();
    RunState::Get().ResetDropItemBossBoxData();
    SetActiveBackKey(true);
    _gamePageController->SetStatus(eInGameStatus::Result);
}
}  // namespace Brisel
