// Cost of the first popup of a run, drawn at 720 x 1280, each in its own run. Prints the frame that opens it,
// the longest one while it appears, and the first one of the second opening. Fails if one takes longer than a
// frame lasts.
#include <cstring>
#include "Measurement.h"
#include "tests/journeys/StageGame.h"

namespace {
using Brisel::Helper::NavigationHelper;
using Brisel::Helper::Popup;

struct Cost {
    double first, longest;  // milliseconds of CPU time
};

Cost Open(Popup popup, bool isSecond) {
    StageGame game({.mode = GameMode::Auto, .stage = 8, .screen = {720, 1280}});
    game.Run(2);
    game.device.Draw(game.device.screenSize);
    game.app.Get<Drawing>();
    game.Run(0.1);
    const auto open = [&] {
        Measurement::Steps opening, coming;
        opening.Run(1, [&] {
            NavigationHelper::PushPopup(popup, NavigationHelper::SpawnParam()
                                                   .Set("title", "Workshop")
                                                   .Set("info", "Shall we?")
                                                   .Set("explain", "Gone?")
                                                   .Set("ok", "Yes"));
            game.app.RunFrame();
        });
        coming.Run(15, [&] { game.app.RunFrame(); });
        return Cost{opening.Percentile(0) / 1000, coming.Percentile(99) / 1000};
    };
    Cost cost = open();
    if (isSecond) {
        game.PressBack();
        game.Run(0.6);
        cost = open();
    }
    return cost;
}
}  // namespace

int main() {
    constexpr double LONGEST_FRAME = 16;
    bool isSlow = false;
    for (const Popup popup :
         {Popup::CommonPopup, Popup::MessagePopup, Popup::GameExitPopup, Popup::PausePopup,
          Popup::LanguagePopup, Popup::ProfilePopup, Popup::AttendancePassPopup}) {
        const Cost first = Open(popup, false), second = Open(popup, true);
        fmt::print("{}: first_ms={:.1f} longest_after_ms={:.1f} again_ms={:.1f}\n", ToText(popup),
                   first.first, first.longest, second.first);
        isSlow = isSlow || std::max(first.first, first.longest) > LONGEST_FRAME;
    }
    return isSlow ? 1 : 0;
}
