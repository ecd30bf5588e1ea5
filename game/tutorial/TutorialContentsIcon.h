#pragma once
#include <functional>
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "engine/resources/Resources.h"

namespace Brisel {
// The icon of an unlocked menu, which flies to the menu's button.
class TutorialContentsIcon : public Engine::Component {
public:
    void SetData(Engine::Asset<Engine::Sprite> sprite, Engine::Vector3 target, std::function<void()> action);

private:
    Engine::Ref<Engine::TweenAnimation> bgFadeAni;
    Engine::Ref<Engine::Image> imageIcon;
    Engine::Vector2 aniTargetScale{0.4f, 0.4f};
    float aniDuration = 0.6f;  // seconds

    BOOST_DESCRIBE_CLASS(TutorialContentsIcon, (Engine::Component), (), (),
                         (bgFadeAni, imageIcon, aniTargetScale, aniDuration))
};
}  // namespace Brisel
