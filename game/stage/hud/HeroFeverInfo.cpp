#include "game/stage/hud/HeroFeverInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Slider.h"
#include "game/run/RunState.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using Helper::RunState;
using VelmorGames::TweenExt;
ENGINE_COMPONENT(HeroFeverInfo)

void HeroFeverInfo::InitFever(int maxFever, int fever) {
    _maxFever = static_cast<float>(maxFever);
    SetFever(static_cast<float>(fever));
    ChangeStatus(false);
}

void HeroFeverInfo::SetFever(float nowFever) {
    _nowFever = nowFever;
    feverBar->SetValue(_maxFever > 0 ? _nowFever / _maxFever : 0);
    if (_maxFever > 0 && _nowFever >= _maxFever) SetStatusFull();
}

void HeroFeverInfo::SetStatusFull() {
    for (std::size_t i = 0; i < feverTypeObjs.size(); ++i) feverTypeObjs[i]->SetActive(i == FULL);
}

void HeroFeverInfo::ChangeStatus(bool isFever) {
    feverTypeObjs[NORMAL]->SetActive(!isFever);
    feverTypeObjs[FULL]->SetActive(false);
    feverTypeObjs[FEVER]->SetActive(isFever);
    if (!isFever) return;
    SetFeverTime(RunState::Get().FEVER_TIME);
    TweenExt::DORewindAll(*aniFeverOn);
    TweenExt::DOPlayAll(*aniFeverOn);
}

void HeroFeverInfo::SetFeverTime(float pastTime) {
    const float whole = RunState::Get().FEVER_TIME;
    feverTimeBar->SetValue(whole > 0 ? (whole - pastTime) / whole : 0);
}

void HeroFeverInfo::SetActive(bool active) { Owner().SetActive(active); }
}  // namespace Brisel
