/*
 * Shows the counter of boss boxes and replays its animation at each pickup. The number is read
 * from the run state, so it must be raised there before PlayAniGet is called.
 */
#include "game/stage/manual/ManualModeBossBoxInfo.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/run/RunState.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using VelmorGames::TweenExt;
ENGINE_COMPONENT(ManualModeBossBoxInfo)

void ManualModeBossBoxInfo::Init() {
    SetActive(false);
    SetActiveMoveBox(false);
}

// Switches the object that holds the animation, which need not be the owner of this component.
void ManualModeBossBoxInfo::SetActive(bool active) { ani->Owner().SetActive(active); }
void ManualModeBossBoxInfo::SetActiveMoveBox(bool active) { moveBoxTransform->SetActive(active); }

void ManualModeBossBoxInfo::SetMoveBoxPosition(Engine::Vector3 position) {
    SetActiveMoveBox(true);
    moveBoxTransform->transform.SetPosition(position);
    const Engine::Vector3 local = moveBoxTransform->transform.LocalPosition();
    // A world position can also move the box in depth, so its local z is set back to 0.
    moveBoxTransform->transform.SetLocalPosition({local.x, local.y, 0});
}

void ManualModeBossBoxInfo::PlayAniGet() {
    SetActive(true);
    textBoxAmount->SetText(Engine::Format("x {0}", Helper::RunState::Get().DropItemBossBoxAmount));
    TweenExt::DORestartAll(*ani);
}
}  // namespace Brisel
