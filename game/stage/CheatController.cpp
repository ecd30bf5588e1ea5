/*
 * Drives the developer panel from the running game. Init has to come first, because the fever
 * button reaches the hero through the page stored there. The immortality switch lives in RunState
 * rather than in the panel, while the counters are kept only as text on their labels.
 */
#include "game/stage/CheatController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/player/DataHelper.h"
#include "game/run/RunState.h"
#include "game/stage/GamePageController.h"

namespace Brisel {
ENGINE_COMPONENT(CheatController)

void CheatController::Init(GamePageController& page) {
    _gamePageController = &page;
    SetActive(Helper::DataHelper::IsCheat());
    OnClick_ChangeHeroNoDie(true);  // switches immortality off
}

void CheatController::Cheat_SetInit() {
    for (const auto& text : textCounters) text->SetText("0");
}

void CheatController::SetCounter(BattlePage::Counter counter, int count) {
    textCounters.at(static_cast<std::size_t>(counter))->SetText(Engine::ToText(count));
}

// With isFirst the flag ends up false whatever it was, even when cheats are off. Otherwise each
// call flips it, and the label follows the result.
void CheatController::OnClick_ChangeHeroNoDie(bool isFirst) {
    if (!isFirst && !Helper::DataHelper::IsCheat()) return;
    bool& isImmortal = Helper::RunState::Get().cheatIsHeroNodie;
    isImmortal = !isFirst && !isImmortal;
    textHeroNoDie->SetText(isImmortal ? "Hero 무적!" : "Hero 일반");
}

void CheatController::OnClick_Fever() {
    if (!Helper::DataHelper::IsCheat()) return;
    _gamePageController->Battle().heroManager->heroController->Cheat_Fever();
}
}  // namespace Brisel
