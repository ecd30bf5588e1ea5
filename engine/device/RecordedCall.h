// A recorded output of the game to its device, such as {SOUND, "button_click"}. Tests read them in order.
#pragma once
#include <string>

namespace Engine {
struct RecordedCall {
    enum Kind {
        // Comments describe the text.
        LOG,           // the line
        WARNING,       // the line
        ERROR,         // the line
        SOUND,         // name of its group
        VIBRATION,     // milliseconds, or a pattern of them
        URL,           // the address
        CLIPBOARD,     // the copied text
        QUIT,          // empty
        REQUEST,       // "GET https://…"
        AD,            // its unit
        PURCHASE,      // the product
        CONFIRMATION,  // the product
        REVIEW,        // empty
        SIGN_IN,       // the service
        SIGN_OUT,      // the service
        ACHIEVEMENT,   // its id and the progress
        SCORE,         // the leaderboard and the score
        EVENT,         // its name, and a value if there is one
        NOTIFICATION,  // "time title"
        CANCELLATION   // id of the notification, or "all"
    } kind;
    std::string text;
    friend bool operator==(const RecordedCall&, const RecordedCall&) = default;
};
}  // namespace Engine
