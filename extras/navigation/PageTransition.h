// Overridable steps for a change of pages.
// Brisel uses TransitionController instead.
#pragma once
#include "engine/core/SceneObject.h"
#include "packages/navigation/Parameters.h"

namespace VelmorGames::Navigation {
class PageTransition : public Engine::Component {
public:
    virtual void Show(Parameters&) {}
    virtual Engine::Task<> PopAsync() { co_await Engine::NextFrame(); }

    BOOST_DESCRIBE_CLASS(PageTransition, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Navigation
