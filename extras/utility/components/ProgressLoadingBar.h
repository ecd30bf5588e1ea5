// A bar that fills repeatedly during an operation of unknown length.
// Brisel uses NetworkProgressController instead.
#pragma once
#include "engine/ui/Image.h"

namespace VelmorGames::Utility {
class ProgressLoadingBar : public Engine::Component {
public:
    void OnFrame() override;

private:
    Engine::Ref<Engine::Image> _background, _loadingBar, _center;  // only the bar moves
    float _currentAmount = 0;                                      // 0 to 100
    float _speed = 50;                                             // per second

    BOOST_DESCRIBE_CLASS(ProgressLoadingBar, (Engine::Component), (), (),
                         (_background, _loadingBar, _center, _speed))
};
}  // namespace VelmorGames::Utility
