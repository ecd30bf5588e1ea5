// Uses the showcase as a player would. If BRISEL_PICTURES=<folder> is set in the environment, it also saves
// screenshots there.
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "tests/OnScreen.h"
#include "tests/Play.h"
#include "tests/showcase/Ballroom.h"

using namespace Engine;
using testing::Contains;
using testing::IsEmpty;

namespace {
// The order of the members matters: Enter needs play, and list is looked up in room. The
// destructor makes each test fail that leaves errors behind, even if its own checks pass.
struct Ballroom : testing::Test {
    Play play{(ProgramFolder() / "../showcase").lexically_normal()};
    SceneObject& room = Enter();
    ListView& list = *room.GetBelow<ListView>();

    SceneObject& Enter() {
        SceneObject& made = play.app.Spawn("Showcase/Ballroom");
        // Gives the room time to start before a test looks for its parts.
        play.Run(0.1);
        return made;
    }
    ~Ballroom() override { EXPECT_THAT(play.Errors(), IsEmpty()); }

    void Picture(const std::string& name) { OnScreen::TakePicture(play.device, name); }
    // Goes through the touch input of the device instead of calling the handler, so a covered or
    // misplaced button makes the test fail.
    void Tap(const SceneObject& object) {
        play.device.Tap(OnScreen::CentreOf(object));
        play.Run(0.1);
    }
    void Tap(const std::string& name) { Tap(*room.Find("Buttons/" + name)); }
    std::string Read(const std::string& path) { return OnScreen::Read(room.Find(path)); }
    std::vector<std::string> Sounds() const { return play.device.RecordedCalls(RecordedCall::SOUND); }
};
}  // namespace

TEST_F(Ballroom, PlaysWithoutInput) {
    play.device.Record(true);
    play.Run(4);
    Picture("dance");
    EXPECT_THAT(Sounds(), Contains("bgm_01"));
    EXPECT_THAT(Sounds(), Contains("monster_hit_defaut_01"));
    // The recorded calls only show that sounds were requested; the samples show that something
    // could be heard.
    const auto& heard = play.device.Recorded();
    EXPECT_GT(*std::max_element(heard.begin(), heard.end()), 0.05f);

    play.Run(6);
    EXPECT_NE(Read("Wallet/Amount"), "0") << "no dancer has run down";
    // With the default ring a dancer is at most 4.1 from the centre, and three hits at once would
    // add 3 * 0.55, which makes 5.75.
    for (const Showcase::Dancer* dancer : room.GetAllBelow<Showcase::Dancer>())
        EXPECT_LT(dancer->GetTransform().LocalPosition().XY().Length(), 6) << dancer->Owner().Name();
}

TEST_F(Ballroom, ReactsToEachButton) {
    auto& brisel = *room.GetBelow<Showcase::Brisel>();
    const Vector3 before = brisel.GetTransform().Position();
    Tap("Dash");
    // Tap has already run 0.1 s, so the picture is taken 0.25 s into a dash of 0.4 s. After
    // another 0.3 s the dash is over.
    play.Run(0.15);
    Picture("dash");
    play.Run(0.3);
    EXPECT_GT(Distance(before, brisel.GetTransform().Position()), 2);
    EXPECT_THAT(Sounds(), Contains("atk_knife"));

    Tap("Key");
    // The fever lasts five seconds. It is still on after 1.1 s and must be over after 6.1 s.
    play.Run(1);
    Picture("key");
    EXPECT_TRUE(brisel.IsWound());
    play.Run(5);
    EXPECT_FALSE(brisel.IsWound());

    const auto& bell = *room.Find("Bell")->GetBelow<Figure>();
    const Color dress = bell.SlotColor("Body");
    Tap("Climb");
    play.Run(0.6);
    Picture("climb");
    EXPECT_NE(bell.SlotColor("Body"), dress);

    Tap("Music/Switch");
    EXPECT_FALSE(room.GetBelow<VelmorGames::Widgets::VNToggle>()->IsToggledOn());
}

TEST_F(Ballroom, ChangesLanguageOnTap) {
    EXPECT_EQ(Read("Buttons/Dash"), "Dash");
    const auto made = list.content->Children().size();
    Vector2 finger = OnScreen::CentreOf(list.Owner());
    play.device.Touch(TouchPhase::Began, finger);
    // Drags the finger by 20 * 30 = 600 in single frames, as a real finger would, so the list
    // follows it instead of taking it for a tap.
    for (int i = 0; i < 20; ++i) {
        play.Frames(1);
        play.device.Touch(TouchPhase::Moved, finger += {0, 30});
    }
    play.Run(0.3);  // a resting finger ends the scroll without momentum
    play.device.Touch(TouchPhase::Ended, finger);
    play.Run(0.1);
    const auto cells = list.ActiveCells();
    EXPECT_EQ(cells.front()->dataIndex, 3);
    EXPECT_LE(list.content->Children().size(), made + 1) << "cells are not reused";

    ASSERT_EQ(OnScreen::Read(&cells[1]->Owner()), "한국어");
    Tap(cells[1]->Owner());
    play.Run(0.5);
    Picture("korean");
    EXPECT_EQ(Read("Buttons/Dash"), "대시");
    EXPECT_THAT(Sounds(), Contains("button_click"));
}

TEST_F(Ballroom, KeepsLayoutAfterExtremeWindowSizes) {
    const auto places = [this] {
        std::vector<Vector2> all;
        for (const auto& button : room.Find("Buttons")->Children())
            all.push_back(OnScreen::CentreOf(*button));
        return all;
    };
    const auto before = places();
    // Sizes of zero invite divisions by zero, and an infinite or undefined number in the layout
    // could outlast the return to a normal window.
    for (const Vector2 size : {Vector2{0, 0}, {0, 900}, {1, 1}, {3000, 200}}) {
        play.device.screenSize = size;
        play.device.safeArea = {{0, 0}, size};
        play.device.Tap(size / 2);
        play.Run(0.2);
    }
    // The places can only match if this is the size at which they were first taken.
    play.device.screenSize = {1080, 1920};
    play.device.safeArea = {{0, 0}, {1080, 1920}};
    play.Run(0.1);
    EXPECT_EQ(places(), before);
}
