// Scales a sprite of the world until it just fits into the view of its camera, or just covers it.
// For games to come.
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
    Engine::Ref<Engine::Camera> targetCamera;  // an orthographic one
    std::string targetCameraTag;               // of the object whose camera is taken if none is set

    BOOST_DESCRIBE_CLASS(SpriteAspectRatioFitter, (Engine::Component), (UpdateScaler), (),
                         (setupOnStart, aspectMode, targetCamera, targetCameraTag))
};
}  // namespace VelmorGames::Widgets
