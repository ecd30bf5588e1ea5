/*
 * Carries a drop item from its pop-up to the hero and pays out its content. SetPlayAni shuts the
 * range collider and OnComplete_ShowAni opens it; StartMove then sets _isMove, and OnStep moves
 * the item a little each step. Arrival in OnStep and a touch of the hero's body both end in
 * OnComplete_Move, which pays and lets DropItemManager remove the item. _dropItemTable must be set
 * by then, as DropItem::Init does.
 */
#include "game/battle/drops/BaseDropItem.h"
#include "engine/animation/Animator.h"
#include "engine/animation/TweenAnimation.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/drops/DropItemManager.h"
#include "game/battle/drops/DropItemRangeCollider.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/player/PlayerViewModel.h"
#include "game/services/AudioHelper.h"
#include "game/tables/stage/DropItemTable.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::Fx;
using Helper::RunCounters;
using Helper::RunState;
using MasterData::CurrencyType;

void BaseDropItem::OnCreate() {
    AnimatedObject::OnCreate();
    rangeCollider->Init(*this);
}

// A pooled item that kept _isMove would fly off as soon as it was used again.
void BaseDropItem::OnReturnToPool() { _isMove = false; }

void BaseDropItem::SetPlayAni(const std::string& aniName) {
    // Off during the pop-up, so that a hero who already stands here cannot collect the item yet.
    rangeCollider->SetActive(false);
    _animator->Play(aniName);
    VelmorGames::TweenExt::DORestartAll(*aniShow);
}

void BaseDropItem::OnComplete_ShowAni() { rangeCollider->SetActive(true); }

void BaseDropItem::OnStep() {
    if (!_isMove) return;
    const HeroController& hero = *_inGameManager->heroManager->heroController;
    const Vector2 from = GetTransform().Position().XY();
    const Vector2 offset = hero.bodyCollider->GetTransform().Position().XY() - from;
    const float stepDistance = _moveSpeed * static_cast<float>(App().time.step);
    // At speed 4 and a step of 0.02 s the item covers 0.08 units. From 0.05 units away it lands
    // exactly on the hero instead of overshooting, and a zero offset is never normalised.
    const bool hasArrived = offset.Length() <= stepDistance;
    GetTransform().SetPosition({hasArrived ? from + offset : from + offset.Normalized() * stepDistance, 0});
    // Do not rely on the hero's collider: each hit disables it for a moment, so in a crowd the item might
    // never touch it.
    if (hasArrived && !hero.isDie && !_inGameManager->isClear) OnComplete_Move();
}

void BaseDropItem::OnComplete_Move() {
    _isMove = false;
    DropItemManager& drops = *_inGameManager->dropItemManager;
    // A boss box returns early: it gives neither fever nor currency, and it is removed from its
    // own list.
    if (_dropItemTable->DropItemType == MasterData::DropItemType::BossBox) {
        // The victory has already counted all boss boxes on the field.
        if (!_inGameManager->isClear) RunState::Get().AddDropItemBossBoxAmount();
        _inGameManager->Page().PlayAniGetBossBox();
        return drops.DestroyDropItemBossBox(this);
    }
    _inGameManager->heroManager->heroController->AddFever(_dropItemTable->FeverPoint);
    GiveCurrency();
    drops.DestroyDropItem(this);
}

void BaseDropItem::GiveCurrency() {
    const CurrencyType type = _dropItemTable->GetCurrencyType;
    const int amount = _dropItemTable->GetCurrencyAmount;
    // Hp is not added to the player's currencies; it goes to the hero's hit points below.
    if (type != CurrencyType::Hp) _playerViewModel->AddCurrencyFromDropItem(type, amount);
    RunCounters& run = RunState::Get().counters;
    const auto count = [&](int& sum, BattlePage::Counter counter) {
        // The page gets the sum of the run: 30 and then 20 shows 50.
        sum += amount;
        _inGameManager->Page().SetCheatCounter(counter, sum);
    };
    switch (type) {
        case CurrencyType::Coin:
            AudioHelper::Play(Fx::pickup_gold);
            return count(run.getCoinAmount, BattlePage::Counter::Coin);
        case CurrencyType::Gold:
            AudioHelper::Play(Fx::pickup_gold);
            return count(run.getGoldAmount, BattlePage::Counter::Gold);
        case CurrencyType::Gpoint:
            AudioHelper::Play(Fx::pickup_clover);
            return count(run.getGPointAmount, BattlePage::Counter::Clover);
        case CurrencyType::Hp:
            AudioHelper::Play(Fx::pickup_hp);
            return _inGameManager->heroManager->heroController->AddHpFromDropItem(amount);
        default:
            return;
    }
}
}  // namespace Brisel
