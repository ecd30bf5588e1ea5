// How a view comes and goes: its canvas group fades, and by its style the view punches, rolls or slides, all
// in the same time and in real time, since screens open while the game is paused. A newer show or hide ends
// the one before.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/core/Reactive.h"
#include "engine/ui/CanvasGroup.h"

namespace VelmorGames::Navigation {
class ViewControllerEffector : public Engine::Component {
public:
    enum class Style { None, Pop, Roll, LocalMoveFrom };

    Engine::Ref<Engine::CanvasGroup>
        canvasGroup;  // of the own object unless set; without one nothing is animated
    bool isEnableFade = true;
    float duration = 0.2f;      // seconds
    bool raycastTarget = true;  // whether the view takes touches once it is shown
    float popScale = 0.1f;      // how far Pop swings
    Style style = Style::Pop;
    Engine::Ease ease = Engine::Ease::OutQuad;  // of LocalMoveFrom
    Engine::Vector3
        localMoveValue;  // anchored position from which LocalMoveFrom slides in, and to which it leaves

    Engine::Event<> Showed, Hid;  // after each show, after each hide

    // Until it is first shown, the view is invisible and takes no touches.
    void OnCreate() override;
    Engine::Task<> ShowAsync(Engine::CancellationToken ct);
    Engine::Task<> HideAsync(Engine::CancellationToken ct);
    void ForceShow();  // opacity alone
    void ForceHide();
    bool IsInteractable() const { return canvasGroup->IsInteractable(); }

private:
    using Tweens = std::vector<Engine::Tweening>;
    void EndTweens();
    void FadeTo(float opacity);
    void StartStyle(bool isComing);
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
