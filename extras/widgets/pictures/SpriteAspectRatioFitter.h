// Scales a world sprite to fit into the view of a camera, or to cover it.
#pragma once
#include "engine/render/Camera.h"

namespace VelmorGames::Widgets {
class SpriteAspectRatioFitter : public Engine::Component {
public:
    enum class AspectMode { FitInCamera, EnvelopeCamera };
    BOOST_DESCRIBE_NESTED_ENUM(AspectMode, FitInCamera, EnvelopeCamera)

    void UpdateScaler();

    void OnCreate() override;
    void OnStart() override;

private:
    bool setupOnStart = false;
    AspectMode aspectMode = AspectMode::FitInCamera;
    Engine::Ref<Engine::Camera> targetCamera;  // must be orthographic
    std::string targetCameraTag;  // if no camera is set, uses the one on the object with this tag

    BOOST_DESCRIBE_CLASS(SpriteAspectRatioFitter, (Engine::Component), (UpdateScaler), (),
                         (setupOnStart, aspectMode, targetCamera, targetCameraTag))
};
}  // namespace VelmorGames::Widgets
