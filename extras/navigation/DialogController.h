// A view without behaviour of its own.
// Brisel has pages, popups and system dialogs.
#pragma once
#include "packages/navigation/views/ViewController.h"

namespace VelmorGames::Navigation {
class DialogController : public ViewController {
    BOOST_DESCRIBE_CLASS(DialogController, (ViewController), (), (), ())
};
}  // namespace VelmorGames::Navigation
