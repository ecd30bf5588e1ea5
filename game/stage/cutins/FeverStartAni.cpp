/*
 * Shows the hero's fever animation for two seconds, with a speech bubble that is decided on
 * halfway. PlayAni dresses the figure in the hero's skin, fires the animator trigger and schedules
 * both later steps. Init must come first, because the bubble depends on the game mode of the page
 * stored there.
 */
#include "game/stage/cutins/FeverStartAni.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/base/Format.h"
#include "engine/render/Particles.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/stage/GamePageController.h"
#include "game/tables/hero/HeroTable.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/Util.h"

namespace Brisel {
ENGINE_COMPONENT(FeverStartAni)

namespace {
constexpr double TALK_DELAY = 1, DURATION = 2;  // seconds
constexpr int LINES = 25;
}  // namespace

void FeverStartAni::Init(GamePageController& page) {
    _gamePageController = &page;
    SetActive(false);
}

void FeverStartAni::PlayAni(const MasterData::HeroTable& heroTable) {
    SetActive(true);
    // Hides the bubble of an earlier run until CheckTalkBox decides again. It opens after 1 of 2
    // seconds, so a line can be read for about one second.
    talkObj->SetActive(false);
    CallAfter(TALK_DELAY, &FeverStartAni::CheckTalkBox);
    if (auto* figure = skeletonTransform->Get<Engine::Figure>()) figure->SetSkin(heroTable.SkinName);
    SetDirectTrigger("FeverStartEffect", 0);
    particleSystem->Play();
    CallAfter(DURATION, &FeverStartAni::StopAni);
}

void FeverStartAni::CheckTalkBox() {
    const bool isFight = _gamePageController->GetGameMode() == MasterData::GameMode::Manual;
    talkObj->SetActive(isFight);
    if (!isFight) return;
    const int line = VelmorGames::Utility::Util::RandomRange(1, LINES + 1);
    textTalk->SetText(Helper::LocalizeHelper::FromHero(Engine::Format("FEVER_TEXT_{0:D2}", line)));
}

void FeverStartAni::SetDirectTrigger(const std::string& triggerName, int groupIndex) {
    if (!_animator) return;
    // The group is set before the trigger, so that the transition already sees the new value.
    _animator->SetInteger("GroupIndex", groupIndex);
    _animator->SetTrigger(triggerName);
}

void FeverStartAni::SetShowMeshRenderer(Engine::SceneObject& parent, bool isShow) {
    Engine::SetRenderersEnabled(parent, isShow);
}
}  // namespace Brisel
