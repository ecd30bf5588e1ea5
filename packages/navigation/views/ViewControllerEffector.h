// Animates a view when it opens and closes: it fades, and depending on the style it also bounces, unrolls or
// slides. Uses real time, because screens also open while the game is paused. A new animation replaces the
// running one.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/core/Reactive.h"
#include "engine/ui/CanvasGroup.h"

namespace VelmorGames::Navigation {
class ViewControllerEffector : public Engine::Component {
public:
    enum class Style { None, Pop, Roll, LocalMoveFrom };

    // Default: the one on the same object. Without a canvas group, nothing is animated.
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    bool isEnableFade = true;
    float duration = 0.2f;      // seconds
    bool raycastTarget = true;  // the view accepts touches once it is shown
    float popScale = 0.1f;      // strength of the Pop style
    Style style = Style::Pop;
    Engine::Ease ease = Engine::Ease::OutQuad;  // of LocalMoveFrom
    // Anchored position from which LocalMoveFrom slides in, and to which it slides out.
    Engine::Vector3 localMoveValue;

    Engine::Event<> Showed, Hid;  // after each show, after each hide

    // The view is invisible and ignores touches until it is first shown.
    void OnCreate() override;
    Engine::Task<> ShowAsync(Engine::CancellationToken ct);
    Engine::Task<> HideAsync(Engine::CancellationToken ct);
    void ForceShow();  // changes only the opacity
    void ForceHide();
    bool IsInteractable() const { return canvasGroup->IsInteractable(); }

private:
    using Tweens = std::vector<Engine::Tweening>;
    void EndTweens();
    void FadeTo(float opacity);
    void StartStyle(bool isShowing);
    void Run(Engine::Tweening tween);
    static Engine::Task<> AllOf(Tweens tweens, Engine::CancellationToken ct);

    Engine::Vector2 _startLocalPosition;
    Tweens _running;

    BOOST_DESCRIBE_CLASS(ViewControllerEffector, (Engine::Component),
                         (canvasGroup, isEnableFade, duration, raycastTarget, popScale, style, ease,
                          localMoveValue),
                         (), ())
};
BOOST_DESCRIBE_ENUM(ViewControllerEffector::Style, None, Pop, Roll, LocalMoveFrom)
}  // namespace VelmorGames::Navigation
