#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "game/tables/Forward.h"

namespace Brisel {
// The hand that points at the highlighted button.
class TutorialHandGuide : public Engine::Component {
public:
    void SetData(const MasterData::TutorialTable& row, Engine::Vector2 targetPosition);

private:
    Engine::Ref<Engine::SceneObject> handTarget;

    BOOST_DESCRIBE_CLASS(TutorialHandGuide, (Engine::Component), (), (), (handTarget))
};
}  // namespace Brisel
