// Runs the examples of docs/screens.md: its controller is compiled as printed there, its templates are opened
// and used.
#include "engine/base/Files.h"
#include "engine/templates/ComponentType.h"
#include "ExampleController.h"
#include "tests/journeys/QuietGame.h"

namespace {
ENGINE_COMPONENT(ExampleController)

// The guide's XML examples, in order.
std::vector<std::string> Examples() {
    // If the guide cannot be read, the list stays empty and at(0) throws in the tests, so a
    // missing guide cannot pass unnoticed.
    const std::string guide = ReadFile(SCREEN_GUIDE).ValueOr("");
    const std::string_view open = "```xml\n", close = "```";
    std::vector<std::string> found;
    for (auto at = guide.find(open); at != guide.npos; at = guide.find(open, at)) {
        at += open.size();
        const auto end = guide.find(close, at);
        // Without a closing mark, end is npos: the example then runs to the end of the guide, and
        // the next search finds nothing.
        found.push_back(guide.substr(at, end - at));
        at = end;
    }
    return found;
}

void Replace(std::string& text, const std::string& from, const std::string& to) {
    // Replaces the first match. A text that is missing fails the test, because the guide's
    // examples no longer fit together.
    const auto at = text.find(from);
    ASSERT_NE(at, text.npos) << from;
    text.replace(at, from.size(), to);
}

Configuration Letter(Parameters& parameters = NavigationHelper::SpawnParam()) {
    return Configuration::Builder()
        .SetName("LetterPopup", true)
        .SetLayer(VelmorGames::Navigation::ContentLayer::Popup)
        .SetParameters(parameters)
        .Build();
}
}  // namespace

TEST(ScreenGuide, PopupWorksWithoutCode) {
    // The file name has to match the name that Letter() asks for.
    QuietGame game({}, "English", {{"View/LetterPopup.xml", Examples().at(0)}});
    for (const char* way : {"Ok", "Close", "Back"}) {
        game.navigation.PushAsync(Letter()).Forget();
        game.Run(0.5);
        ASSERT_EQ(game.Top(), "LetterPopup");
        EXPECT_EQ(game.Read("Ok"), "OK");
        // Back is the device's button and not part of the popup. The std::string makes this
        // compare the text, not two pointers.
        way == std::string("Back") ? game.PressBack() : game.Press(way);
        game.Run(0.5);
        EXPECT_EQ(game.Top(), "QuietPage") << way;
    }
    EXPECT_THAT(game.errors, testing::IsEmpty());
}

TEST(ScreenGuide, ControllerShowsParameterAndReturnsResult) {
    const auto examples = Examples();
    // The examples are picked by position, so a new one earlier in the guide shifts these indices.
    std::string popup = examples.at(0);
    Replace(popup, "<PopupController effector=\"Frame\" _closeButton=\"Close\"/>", examples.at(1));
    Replace(popup, "<VNButton onClick=\"PopupController.OnClickClose\"/>", examples.at(2));
    QuietGame game({}, "English", {{"View/LetterPopup.xml", popup}});
    // Stays empty until the popup has closed and the coroutine below resumes.
    std::optional<DialogResult> answer;
    game.app.Run([&]() -> Task<> {
        const auto letter = co_await game.navigation.PushAsync<PopupController>(
            Letter(NavigationHelper::SpawnParam().Set("letter", "The clock is slow.")));
        answer = (co_await letter->WaitForPopAsync()).Result;
    });
    game.Run(0.5);
    EXPECT_EQ(game.Read("Info"), "The clock is slow.");
    game.Press("Ok");
    game.Run(0.5);
    EXPECT_EQ(answer, DialogResult::Ok);
}
