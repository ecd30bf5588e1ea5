/*
 * Mirrors the battle's fever values in two bars and three looks, of which one is visible at a
 * time. The amount drives the first bar and the full look, the fever flag switches between normal
 * and fever, and the time past drives the second bar.
 */
#include "game/stage/hud/HeroFeverInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Slider.h"
#include "game/battle/InGameManager.h"
#include "game/run/HeroFlags.h"
#include "game/tables/Constants.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using Helper::HeroFlags;
using VelmorGames::TweenExt;
ENGINE_COMPONENT(HeroFeverInfo)

void HeroFeverInfo::OnCreate() {
    // Sets the maximum before subscribing, so that the first reported amount has something to be
    // divided by.
    InitFever(MasterData::Constants::MAX_FEVER_AMOUNT, 0);
    const BattleValues& values = _inGameManager->values;
    values.fever.Subscribe(*this, [this](int now) { SetFever(static_cast<float>(now)); });
    values.isFever.Subscribe(*this, [this](bool isFever) { ChangeStatus(isFever); });
    values.feverTime.Subscribe(*this, [this](float past) { SetFeverTime(past); });
}

void HeroFeverInfo::InitFever(int maxFever, int fever) {
    _maxFever = static_cast<float>(maxFever);
    SetFever(static_cast<float>(fever));
    ChangeStatus(false);
}

void HeroFeverInfo::SetFever(float nowFever) {
    _nowFever = nowFever;
    feverBar->SetValue(_maxFever > 0 ? _nowFever / _maxFever : 0);
    // Falling below the maximum resets the look only if it was the full one. During a fever the
    // amount can therefore drop without ending the fever look.
    if (_maxFever > 0 && _nowFever >= _maxFever)
        SetStatusFull();
    else if (feverTypeObjs[FULL]->IsActiveSelf())
        ChangeStatus(false);
}

void HeroFeverInfo::SetStatusFull() {
    for (std::size_t i = 0; i < feverTypeObjs.size(); ++i) feverTypeObjs[i]->SetActive(i == FULL);
}

void HeroFeverInfo::ChangeStatus(bool isFever) {
    feverTypeObjs[NORMAL]->SetActive(!isFever);
    feverTypeObjs[FULL]->SetActive(false);
    feverTypeObjs[FEVER]->SetActive(isFever);
    if (!isFever) return;
    // Zero seconds past fills the time bar before the fever look animates.
    SetFeverTime(0);
    TweenExt::DORestartAll(*aniFeverOn);
}

void HeroFeverInfo::SetFeverTime(float pastTime) {
    const float duration = HeroFlags::Get().FEVER_TIME;
    // Shows the share that is left: 2 of 8 seconds past gives 0.75. Without a duration the bar
    // stays empty.
    feverTimeBar->SetValue(duration > 0 ? (duration - pastTime) / duration : 0);
}
}  // namespace Brisel
