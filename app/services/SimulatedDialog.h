// A dialog of a simulated service. The game is paused behind it, so this class forwards the touches to the
// dialog. Calls back once with the result; the template defines the content.
#pragma once
#include "engine/core/Component.h"
#include "packages/navigation/views/ViewControllerEffector.h"

namespace Engine {
struct DeviceEvent;
}

namespace Brisel {
class SimulatedDialog : public Engine::Component {
public:
    std::function<void(bool)> answered;

    void OnCreate() override;
    void OnStart() override;
    void OnClick_Ok() { Answer(true); }
    void OnClick_Cancel() { Answer(false); }

protected:
    void Answer(bool isYes);
    virtual void OnBackKey() { Answer(false); }

private:
    void OnDeviceEvent(const Engine::DeviceEvent& event);

    Engine::Ref<VelmorGames::Navigation::ViewControllerEffector> effector;  // animates the frame; may be null

    BOOST_DESCRIBE_CLASS(SimulatedDialog, (Engine::Component), (OnClick_Ok, OnClick_Cancel), (), (effector))
};
}  // namespace Brisel
