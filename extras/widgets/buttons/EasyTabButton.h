// A row of tabs. Each has a normal and a highlighted button, of which one is active.
// Brisel uses VNToggle in a VNToggleGroup instead.
#pragma once
#include "engine/ui/controls/Button.h"

namespace VelmorGames::Widgets {
class EasyTabButton : public Engine::Component {
public:
    void SetActive(int index);  // an invalid index highlights none

private:
    std::vector<Engine::Ref<Engine::Button>> _normalButtonArray, _highlightButtonArray;

    BOOST_DESCRIBE_CLASS(EasyTabButton, (Engine::Component), (SetActive), (),
                         (_normalButtonArray, _highlightButtonArray))
};
}  // namespace VelmorGames::Widgets
