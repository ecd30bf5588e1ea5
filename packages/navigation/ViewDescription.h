// The navigator's record of an open view.
#pragma once
#include "packages/navigation/views/ViewController.h"

namespace VelmorGames::Navigation {
struct ViewDescription {
    ContentLayer Layer = ContentLayer::Page;
    std::string Name;
    Engine::Ref<ViewController> View;
    const std::string& ToString() const { return Name; }
};
}  // namespace VelmorGames::Navigation
