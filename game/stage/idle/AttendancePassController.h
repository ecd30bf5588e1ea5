// The way to the stamp card. It is there while the card runs, and for the rest of the day on which its last
// stamp was taken, with a badge while a stamp waits.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "game/player/Forward.h"

namespace Brisel {
class AttendancePassController : public Engine::Component {
public:
    void CheckStatus();  // the card may have opened, ended, or got a new day
    void OpenAttendancePassPopup();

    void OnFrame() override;

private:
    bool IsShown() const;

    Engine::Inject<ViewModel::ShopViewModel> _shopViewModel;
    Engine::Ref<Engine::SceneObject> notiObj;
    double _nextCheck = 0;  // real seconds

    BOOST_DESCRIBE_CLASS(AttendancePassController, (Engine::Component), (OpenAttendancePassPopup), (),
                         (notiObj))
};
}  // namespace Brisel
