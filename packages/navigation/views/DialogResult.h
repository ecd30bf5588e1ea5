// How a popup or a system dialog was closed.
#pragma once
#include <boost/describe.hpp>

namespace VelmorGames::Navigation {
BOOST_DEFINE_ENUM_CLASS(DialogResult, Close, Ok, Cancel, Other1)

struct PopupResponse {
    DialogResult Result = DialogResult::Close;
};
}  // namespace VelmorGames::Navigation
