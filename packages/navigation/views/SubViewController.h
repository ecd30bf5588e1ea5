// A view inside another one, such as a currency bar or a tab's sheet: it goes through all steps with its
// parent.
#pragma once
#include "packages/navigation/views/ViewController.h"

namespace VelmorGames::Navigation {
class SubViewController : public ViewController {
public:
    // To drive it by hand, apart from its parent.
    Engine::Task<> PushAndShowAsync(Parameters& parameters);
    Engine::Task<> PopAndHideAsync();
    // If not, something else than the parent drives it, with all that lies in it.
    virtual bool IsManaged() const { return true; }

    BOOST_DESCRIBE_CLASS(SubViewController, (ViewController), (), (), ())
};
}  // namespace VelmorGames::Navigation
