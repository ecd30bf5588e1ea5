/*
 * A panel that keeps the caller's action from SetData until the player presses the button.
 */
#pragma once
#include <functional>
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
// Announces that a menu was unlocked.
class TutorialContentsOpen : public Engine::Component {
public:
    void SetData(const MasterData::TutorialTable& row, std::function<void()> action);
    void OnComplete_Ani();
    void OnClick_Ok();

private:
    Engine::Ref<Engine::TweenAnimation> showAni;
    Engine::Ref<Engine::Image> imageIcon;
    Engine::Ref<Engine::Text> textContentsName;
    Engine::Ref<Engine::SceneObject> btnOk;  // appears after the animation
    // Empty until SetData gets a ContentsOpen row, so OnClick_Ok must not be called before that.
    std::function<void()> did;

    // The action is not listed, as it is set only at run time.
    BOOST_DESCRIBE_CLASS(TutorialContentsOpen, (Engine::Component), (OnComplete_Ani, OnClick_Ok), (),
                         (showAni, imageIcon, textContentsName, btnOk))
};
}  // namespace Brisel
