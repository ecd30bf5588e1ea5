// A view inside another one, such as a currency bar. The parent view forwards its lifecycle steps to it.
#pragma once
#include "packages/navigation/views/ViewController.h"

namespace VelmorGames::Navigation {
class SubViewController : public ViewController {
public:
    // If false, the parent forwards nothing to it or to the sub views inside it.
    virtual bool IsManaged() const { return true; }

    // ---- unused in Brisel
    // Opens and closes it independently of its parent.
    Engine::Task<> PushAndShowAsync(Parameters& parameters);
    Engine::Task<> PopAndHideAsync();

    BOOST_DESCRIBE_CLASS(SubViewController, (ViewController), (), (), ())
};
}  // namespace VelmorGames::Navigation
