// The ability that one grade of an item unlocks; dimmed while locked.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class EquipmentGradeEffectInfo : public Engine::Component {
public:
    void SetData(int index, const MasterData::HeroEquipmentTable& row);  // for grade index + 1

private:
    void SetOpen(bool isOpen);

    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::SceneObject> lockObj, openObj;
    Engine::Ref<Engine::Text> textInfo;

    BOOST_DESCRIBE_CLASS(EquipmentGradeEffectInfo, (Engine::Component), (), (), (lockObj, openObj, textInfo))
};
}  // namespace Brisel
