// Two steps for a change between pages, to be overridden.
// For games to come: Brisel covers such changes with the curtain of TransitionController.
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
