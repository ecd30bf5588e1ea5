/*
 * Fades the _Size of a BlurImage between 0 and blurMax over several frames, and puts back its
 * first value on destruction.
 */
#include "extras/widgets/pictures/BlurEffector.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(BlurEffector)

void BlurEffector::OnStart() { _originalSize = blurImage->_Size; }

void BlurEffector::OnDestroy() {
    if (blurImage) blurImage->_Size = _originalSize;
}

Engine::Task<> BlurEffector::ShowBlur() {
    // Enabled before the fade and, in HideBlur, disabled only after it, so that the whole fade is
    // visible.
    blurImage->SetEnabled(true);
    co_await ProcessBlur(0, blurMax);
}

Engine::Task<> BlurEffector::HideBlur() {
    co_await ProcessBlur(blurMax, 0);
    blurImage->SetEnabled(false);
}

void BlurEffector::Activate(bool active) {
    if (blurImage->IsEnabled() == active) return;
    active ? Show() : Hide();
}

Engine::Task<> BlurEffector::ProcessBlur(float a, float b) {
    for (double elapsed = 0; elapsed < static_cast<double>(duration);) {
        elapsed += Engine::App().time.realFrameLength;
        // The cap makes the last step land on b, even if a frame overshoots duration.
        const double progress = std::min(elapsed / static_cast<double>(duration), 1.0);
        blurImage->_Size = Engine::Lerp(a, b, static_cast<float>(progress));
        co_await Engine::Delay(0.001, Engine::Clock::Real);
    }
}
}  // namespace VelmorGames::Widgets
