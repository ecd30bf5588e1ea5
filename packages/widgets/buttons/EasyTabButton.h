// A strip of tabs, each made of a normal and a highlighted button of which one is shown.
// For games to come: the tabs of Brisel are VNToggles of one VNToggleGroup.
#pragma once
#include "engine/ui/controls/Button.h"

namespace VelmorGames::Widgets {
class EasyTabButton : public Engine::Component {
public:
    void SetActive(int index);  // another index than that of a tab highlights none

private:
    std::vector<Engine::Ref<Engine::Button>> _normalButtonArray, _highlightButtonArray;

    BOOST_DESCRIBE_CLASS(EasyTabButton, (Engine::Component), (SetActive), (),
                         (_normalButtonArray, _highlightButtonArray))
};
}  // namespace VelmorGames::Widgets
