// Shows the player what he has just got. A second tap on what he got it from, where this now lies, does not close it
// unseen.
#pragma once
#include "engine/core/Application.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class RewardPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override {
        PopupController::OnPush(parameters);
        _openedAt = Engine::RealSeconds();
    }
    void OnClickClose() override {
        constexpr double SECONDS = 0.6;
        if (Engine::RealSeconds() - _openedAt > SECONDS) PopupController::OnClickClose();
    }

private:
    double _openedAt = 0;

    BOOST_DESCRIBE_CLASS(RewardPopupController, (PopupController), (), (), ())
};
}  // namespace Brisel
