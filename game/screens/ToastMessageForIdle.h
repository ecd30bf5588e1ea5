// A toast that belongs to one screen.
#pragma once
#include "packages/navigation/effects/ToastMessage.h"

namespace Brisel {
class ToastMessageForIdle : public VelmorGames::Navigation::ToastMessageController {
public:
    void Show(std::string message, float seconds = 2) { ShowAsync(std::move(message), seconds).Forget(); }

    BOOST_DESCRIBE_CLASS(ToastMessageForIdle, (ToastMessageController), (), (), ())
};
}  // namespace Brisel
