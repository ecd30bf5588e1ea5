/*
 * Shows the hero's health as a number and two bars. SetHp moves the front bar at once and only
 * notes where the pale bar must go; OnStep then moves that bar a little in each step until both
 * agree. Rates run from 0 to 1, and InitHp should set the maximum before health is reported.
 */
#include "game/stage/hud/StageHeroHpInfo.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/Text.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/player/equipment/EquipmentViewModel.h"

namespace Brisel {
using Engine::Truncate;
ENGINE_COMPONENT(StageHeroHpInfo)

namespace {
constexpr float SECONDS_DOWN = 3, SECONDS_UP = 1;  // for the whole length of the pale bar
}

void StageHeroHpInfo::OnCreate() {
    _inGameManager->values.heroHp.Subscribe(*this, [this](float hp) { SetHp(hp); });
}

void StageHeroHpInfo::InitHp(float initHp) {
    _isFlowFollowBar = false;
    _followRate = 1;
    // The maximum must be set before SetHp, which divides by it.
    _maxHp = initHp;
    SetHp(initHp);
    SetFollowHpBar();
}

void StageHeroHpInfo::SetHp(float hp, bool) {
    _nowHp = hp;
    _hpRate = _maxHp > 0 ? hp / _maxHp : 0;
    hpBars[FRONT]->SetValue(_hpRate);
    _isFollowDown = _hpRate < _followRate;
    // The pale bar rests only when both rates are exactly equal, which OnStep ensures by copying
    // the rate at the end.
    _isFlowFollowBar = _hpRate != _followRate;
    textHp->SetText(Engine::Format("{0}/{1}", Truncate(_nowHp), Truncate(_maxHp)));
}

void StageHeroHpInfo::SetHpRate(float hpRate) {
    // The argument is a percentage: 50 with a maximum of 300 gives 150.
    SetHp(_maxHp * hpRate / 100);
    SetFollowHpBar();
}

void StageHeroHpInfo::SetFollowHpBar() { hpBars[FOLLOW]->SetValue(_followRate); }

void StageHeroHpInfo::OnStep() {
    if (!_isFlowFollowBar) return;
    const float time = static_cast<float>(Engine::App().time.step);
    // The speed is constant, so the time depends on the distance: a fall from 1 to 0.4 takes 1.8
    // seconds, the way back 0.6.
    _followRate += _isFollowDown ? -time / SECONDS_DOWN : time / SECONDS_UP;
    // A step can overshoot, so the bar is set to the target once it reaches or passes it.
    if (_isFollowDown ? _followRate <= _hpRate : _followRate >= _hpRate) {
        _followRate = _hpRate;
        _isFlowFollowBar = false;
    }
    SetFollowHpBar();
}

void StageHeroHpInfo::RefreshMaxHp() {
    HeroController& hero = *_inGameManager->heroManager->heroController;
    const int maxHp = _equipmentViewModel->GetMaxHp();
    _maxHp = static_cast<float>(maxHp);
    // This overload only sets the maximum. SetMaxHp() without an argument would also restore full health.
    static_cast<BaseCharacter&>(hero).SetMaxHp(maxHp);
    // A lower maximum cuts the health down to it and shows both bars full at once. A higher one
    // leaves the health alone, so 80 of 100 becomes 80 of 160 and the front bar drops to half.
    if (_nowHp > _maxHp) {
        _followRate = 1;
        _isFlowFollowBar = false;
        _nowHp = _maxHp;
        SetFollowHpBar();
        hero.InitHp(maxHp);
    }
    SetHp(_nowHp);
}
}  // namespace Brisel
