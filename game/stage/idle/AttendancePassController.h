// Button that opens the attendance pass. It is visible while the pass runs, and for the rest of the day on
// which the last reward was claimed. It has a badge if a reward can be claimed.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/player/Forward.h"

namespace Brisel {
class AttendancePassController : public Engine::Component {
public:
    void CheckStatus();  // call if the pass may have started, ended or reached a new day
    void OpenAttendancePassPopup();

private:
    bool IsShown() const;

    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::SceneObject> notiObj;

    BOOST_DESCRIBE_CLASS(AttendancePassController, (Engine::Component), (OpenAttendancePassPopup), (),
                         (notiObj))
};
}  // namespace Brisel
