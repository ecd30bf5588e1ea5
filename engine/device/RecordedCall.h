// A recorded output of the game to its device, such as {SOUND, "button_click"}. Tests read them in order.
#pragma once
#include <string>

namespace Engine {
struct RecordedCall {
    enum Kind {
        LOG,
        WARNING,
        ERROR,      // the line
        SOUND,      // its group
        VIBRATION,  // milliseconds, or a pattern of them
        URL,
        CLIPBOARD,  // the text
        QUIT,
        REQUEST,  // "GET https://…"
        AD,       // its unit
        PURCHASE,
        CONFIRMATION,  // the product
        REVIEW,
        SIGN_IN,
        SIGN_OUT,  // the service
        ACHIEVEMENT,
        SCORE,  // what and how much
        EVENT,  // its name, and a value if there is one
        NOTIFICATION,
        CANCELLATION  // "time title"; the id or "all"
    } kind;
    std::string text;
    friend bool operator==(const RecordedCall&, const RecordedCall&) = default;
};
}  // namespace Engine
