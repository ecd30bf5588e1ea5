/*
 * Advances the bar by the time passed and restarts it from 0 in the frame after it reaches 100.
 */
#include "extras/utility/components/ProgressLoadingBar.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Utility {
ENGINE_COMPONENT(ProgressLoadingBar)

void ProgressLoadingBar::OnFrame() {
    const auto passed = static_cast<float>(Engine::App().time.frameLength);
    // At a speed of 50, one run takes about 2 seconds.
    _currentAmount = _currentAmount < 100 ? _currentAmount + _speed * passed : 0;
    _loadingBar->fillAmount = _currentAmount / 100;
}
}  // namespace VelmorGames::Utility
