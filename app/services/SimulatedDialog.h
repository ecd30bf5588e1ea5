// A question that a simulated service puts in front of the game: the template fills it, this brings the touches
// to it that the resting game does not get, and gives the answer once.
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

    Engine::Ref<VelmorGames::Navigation::ViewControllerEffector>
        effector;  // shows the frame, if there is one

    BOOST_DESCRIBE_CLASS(SimulatedDialog, (Engine::Component), (OnClick_Ok, OnClick_Cancel), (), (effector))
};
}  // namespace Brisel
