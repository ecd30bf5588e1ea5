#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
// The text of a tutorial step. It is at the top of the screen, or in the lower half if it would cover the
// highlighted button or the upper offers of the workshop.
class TutorialDialog : public Engine::Component {
public:
    void SetData(const MasterData::TutorialTable& row);
    void AvoidCovering(const Engine::SceneObject& target);

private:
    Engine::Ref<Engine::Text> textInfo;
    Engine::Ref<Engine::SceneObject> nextMarkObj;
    float _defaultHeight = 0;  // height of its anchors as a fraction of the screen, set on first use

    BOOST_DESCRIBE_CLASS(TutorialDialog, (Engine::Component), (), (), (textInfo, nextMarkObj))
};
}  // namespace Brisel
