#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
// What the label on his parcel has to say. It hangs at the top, where nothing is read that a lesson is about, and
// goes below whatever is there.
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
