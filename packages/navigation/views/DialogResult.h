// How a popup or a system dialog was closed.
#pragma once
#include <boost/describe.hpp>

namespace VelmorGames::Navigation {
enum class DialogResult { Close, Ok, Cancel, Other1 };
BOOST_DESCRIBE_ENUM(DialogResult, Close, Ok, Cancel, Other1)

struct PopupResponse {
    DialogResult Result = DialogResult::Close;
};
}  // namespace VelmorGames::Navigation
