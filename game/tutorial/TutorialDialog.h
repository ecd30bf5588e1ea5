#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
// The text of a lesson's step. The dialog hangs at the top of the screen, and in the lower half where it would cover
// what the lesson is about: the highlighted button, or the upper cards of the workshop.
class TutorialDialog : public Engine::Component {
public:
    void SetData(const MasterData::TutorialTable& row);
    void StandBelow(const Engine::SceneObject& target);

private:
    Engine::Ref<Engine::Text> textInfo;
    Engine::Ref<Engine::SceneObject> nextMarkObj;
    float _place = 0;  // of its anchors, from the bottom of the screen; 0 until it has been seen

    BOOST_DESCRIBE_CLASS(TutorialDialog, (Engine::Component), (), (), (textInfo, nextMarkObj))
};
}  // namespace Brisel
