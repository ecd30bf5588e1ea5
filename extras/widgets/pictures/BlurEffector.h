// Fades the blur of a BlurImage in and out, in real time.
#pragma once
#include "engine/core/Application.h"
#include "extras/widgets/pictures/BlurImage.h"

namespace VelmorGames::Widgets {
class BlurEffector : public Engine::Component {
public:
    Engine::Task<> ShowBlur();
    Engine::Task<> HideBlur();
    void Show() { ShowBlur().Forget(); }
    void Hide() { HideBlur().Forget(); }
    void Activate(bool active);  // does nothing if the state is the same

    void OnStart() override;
    void OnDestroy() override;

private:
    Engine::Task<> ProcessBlur(float a, float b);

    Engine::Ref<BlurImage> blurImage;
    float blurMax = 24, duration = 0.3f;  // strength when fully shown; seconds
    float _originalSize = 0;

    BOOST_DESCRIBE_CLASS(BlurEffector, (Engine::Component), (Show, Hide, Activate), (),
                         (blurImage, blurMax, duration))
};
}  // namespace VelmorGames::Widgets
