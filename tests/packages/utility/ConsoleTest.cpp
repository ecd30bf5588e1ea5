// Tests the log window through its keys, buttons and visible lines.
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "packages/utility/components/Console.h"
#include "tests/OnScreen.h"
#include "tests/Play.h"
using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using VelmorGames::Utility::Console;

namespace {
// Raises an exception inside the engine's own call, which has to reach the log as an entry instead
// of ending the test.
struct ThrowingComponent : Component {
    void OnStart() override { throw std::runtime_error("broken component"); }
    BOOST_DESCRIBE_CLASS(ThrowingComponent, (Component), (), (), ())
};
ENGINE_COMPONENT(ThrowingComponent)

struct ConsoleWindow : testing::Test {
    Play play;
    // The order of these members matters: the screen is made by play, and the console is spawned
    // below the screen.
    SceneObject& screen = play.Make("<Object anchors='fill'><Canvas/><CanvasScaler/></Object>");
    Console& console = play.app.Spawn("Widgets/Console", &screen).Need<Console>();

    ConsoleWindow() { play.app.writesLog = false; }
    void Log(std::initializer_list<const char*> lines, LogChannel channel = LogChannel::Plain) {
        for (const char* line : lines) play.app.WriteLog(channel, line);
    }
    // Fails if the button is hidden or covered. The assertion leaves only this method, so the
    // calling test continues.
    void Press(const std::string& name) {
        ASSERT_TRUE(OnScreen::CanTouch(OnScreen::Find(screen, name))) << name;
        play.device.Tap(OnScreen::CentreOf(*OnScreen::Find(screen, name)));
        play.Run(0.6);  // until the cooldown of the buttons ends
    }
    void PressKey() {
        play.device.Key("`");
        play.Frames(2);
    }
    // The window must be open, as "Content" is looked up in it. Inactive texts are skipped because
    // they are not visible rows.
    std::vector<std::string> Lines() const {
        std::vector<std::string> lines;
        for (const Text* text : OnScreen::Find(screen, "Content")->GetAllBelow<Text>())
            if (text->Owner().IsActive()) lines.push_back(text->GetText());
        return lines;
    }
};
}  // namespace

TEST_F(ConsoleWindow, OpensByKeyAndShowsLatestLines) {
    console.logMax = 4;
    // Five lines for a limit of four, so "old" is dropped.
    Log({"old", "a", "b", "b", "a"});
    EXPECT_FALSE(OnScreen::Find(screen, "Window"));
    PressKey();
    EXPECT_THAT(Lines(), ElementsAre("a", "b", "b", "a"));
    Press("Collapse");
    // Only neighbouring equal lines are merged: the two "b" become one, but both "a" stay.
    EXPECT_THAT(Lines(), ElementsAre("a", "b", "a"));
    Press("Collapse");
    EXPECT_EQ(Lines().size(), 4u);
    Press("Clear");
    EXPECT_THAT(Lines(), ElementsAre());
    Log({"new"});
    play.Frames(1);
    EXPECT_THAT(Lines(), ElementsAre("new"));
    Press("Close");
    EXPECT_FALSE(OnScreen::Find(screen, "Window"));
    // The first press opens the window again and the second closes it.
    PressKey();
    PressKey();
    EXPECT_FALSE(console.show);
}

TEST_F(ConsoleWindow, FollowsNewLinesOnlyIfScrolledToTheEnd) {
    // Enough lines to make the list longer than its window, since otherwise it could not be
    // scrolled away from the end.
    for (int i = 0; i < 150; ++i) Log({"a line"});
    PressKey();
    Log({"the last one"});
    play.Frames(1);
    EXPECT_EQ(Lines().back(), "the last one");
    auto& list = *screen.GetBelow<ListView>();
    // Leaves the end of the list, so the next line must not move it.
    list.ScrollTo(100);
    Log({"another"});
    play.Frames(1);
    EXPECT_EQ(list.Offset(), 100);
    OnScreen::TakePicture(play.device, "console");
}

TEST_F(ConsoleWindow, ShowsStackTracesOfErrors) {
    Log({"a warning"}, LogChannel::Warning);
    Log({"an error"}, LogChannel::Error);
    play.Make("<Object><ThrowingComponent/></Object>");
    // The window opens only now, so all three entries were collected while it was closed.
    PressKey();
    const auto& logs = console.Logs();
    ASSERT_EQ(logs.size(), 3u);
    EXPECT_EQ(logs[0].stackTrace, "");
    EXPECT_EQ(logs[0].Color(), Color(1, 235 / 255.0f, 4 / 255.0f, 1));
    // The trace contains the name of this test, which googletest builds into its class name.
    // Renaming the test means changing this text.
    EXPECT_THAT(logs[1].stackTrace, HasSubstr("ShowsStackTracesOfErrors"));
    EXPECT_EQ(logs[2].type, Console::LogType::Exception);
    // The row shows the message first and the trace on the lines after it.
    EXPECT_THAT(Lines().back(), testing::StartsWith("broken component\n"));
    OnScreen::TakePicture(play.device, "console-failure");
}
