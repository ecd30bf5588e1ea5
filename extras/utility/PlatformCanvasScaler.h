// Sets size and mode of the canvas scaler on its object by platform. The size has no default.
// Brisel has one size for all platforms, that of CanvasScaler.
#pragma once
#include "engine/ui/CanvasScaler.h"

namespace VelmorGames::Utility {
struct PlatformScaler {
    int Width = 0, Height = 0;  // canvas units
    Engine::ScreenMatchMode MatchMode = Engine::ScreenMatchMode::Expand;
};
BOOST_DESCRIBE_STRUCT(PlatformScaler, (), (Width, Height, MatchMode))

class PlatformCanvasScaler : public Engine::Component {
public:
    void OnCreate() override;

private:
    PlatformScaler _androidScaler;  // used by this build
    PlatformScaler _iPhoneScaler, _gameRoomScaler;

    BOOST_DESCRIBE_CLASS(PlatformCanvasScaler, (Engine::Component), (), (),
                         (_androidScaler, _iPhoneScaler, _gameRoomScaler))
};
}  // namespace VelmorGames::Utility
