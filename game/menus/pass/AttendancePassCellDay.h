// The number of a day; white once the day has been reached.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Forward.h"

namespace Brisel {
class AttendancePassCellDay : public Engine::Component {
public:
    void SetData(const MasterData::AttendancePass& row);
    void UpdateInfo();

private:
    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    std::vector<Engine::Ref<Engine::SceneObject>> bgObjs;  // for days reached, for future days
    Engine::Ref<Engine::Text> textDay;
    int _day = 0;

    BOOST_DESCRIBE_CLASS(AttendancePassCellDay, (Engine::Component), (), (), (bgObjs, textDay))
};
}  // namespace Brisel
