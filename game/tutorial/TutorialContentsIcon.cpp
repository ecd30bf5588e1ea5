/*
 * Shows the icon at its start position, then shrinks and moves it to the target at the same time.
 * On arrival it hides and runs the caller's action.
 */
#include "game/tutorial/TutorialContentsIcon.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using Engine::Ease;
using VelmorGames::TweenExt;
ENGINE_COMPONENT(TutorialContentsIcon)

void TutorialContentsIcon::SetData(Engine::Asset<Engine::Sprite> sprite, Engine::Vector3 target,
                                   std::function<void()> action) {
    SetActive(true);
    imageIcon->sprite = std::move(sprite);
    // The last flight left the icon small and at its target, so scale and position are reset
    // before each new one.
    imageIcon->GetTransform().SetLocalScale(Engine::Vector2(1, 1));
    imageIcon->GetTransform().SetAnchoredPosition({});
    Tween(imageIcon).Scale(aniTargetScale, aniDuration).Ease(Ease::InBack).RealTime();
    Tween(imageIcon)
        .Position(target, aniDuration)
        .Ease(Ease::InBack)
        .RealTime()
        .OnComplete(*this, [this, action = std::move(action)] {
            // Hidden before the action runs, so an action that calls SetData again does not have
            // its new icon switched off.
            SetActive(false);
            action();
        });
    TweenExt::DORestartAll(*bgFadeAni);
}
}  // namespace Brisel
