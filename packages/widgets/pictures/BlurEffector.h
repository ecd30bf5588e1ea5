// Blurs what lies behind an image and makes it clear again, in real time.
// For games to come.
#pragma once
#include "engine/core/Application.h"
#include "packages/widgets/pictures/BlurImage.h"

namespace VelmorGames::Widgets {
class BlurEffector : public Engine::Component {
public:
    Engine::Task<> ShowBlur();
    Engine::Task<> HideBlur();
    void Show() { ShowBlur().Forget(); }
    void Hide() { HideBlur().Forget(); }
    void Activate(bool active);  // does nothing if it is so already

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
