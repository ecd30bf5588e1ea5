// The particles under each new touch, and the drag threshold.
#include "engine/render/Particles.h"
#include "engine/ui/input/Pointers.h"
#include "tests/journeys/QuietGame.h"

namespace {
// Touches the simulated screen and checks the particle effects that appear there, and how far a
// finger must move before a drag begins. Sparks() returns the centre of each effect that exists at
// the moment, so the tests can check number and place after each stretch of simulated time.
// Effects vanish by themselves, so the length of each Run() matters.
std::vector<Vector2> Sparks(QuietGame& game) {
    std::vector<Vector2> places;
    for (const Particles* each : game.app.scenes.Find("Touch")->GetAllBelow<Particles>())
        if (each->Owner().Name() == "TouchParticles") places.push_back(OnScreen::CentreOf(each->Owner()));
    return places;
}
}  // namespace

TEST(TouchJourney, ShowsParticlesUnderEachNewTouch) {
    QuietGame game({.size = {720, 1280}});
    EXPECT_THAT(Sparks(game), testing::IsEmpty());
    game.device.Touch(TouchPhase::Began, {100, 300});
    game.Run(0.5);  // a held finger creates only one
    // Fatal, because the next line reads the first element.
    ASSERT_EQ(Sparks(game).size(), 1u);
    EXPECT_LT(Distance(Sparks(game)[0], {100, 300}), 1);
    game.device.Touch(TouchPhase::Ended, {100, 300});
    game.Run(1.2);
    EXPECT_THAT(Sparks(game), testing::IsEmpty());

    // At most five exist: the sixth replaces the first.
    for (int i = 0; i < 6; ++i) {
        // The taps are at x = 100, 150, up to 350. Without the first, the leftmost is 150, hence
        // the limit of 120 below.
        game.device.Tap({100.0f + 50.0f * static_cast<float>(i), 600});
        game.Run(0.1);
    }
    EXPECT_EQ(Sparks(game).size(), 5u);
    for (const Vector2 place : Sparks(game)) EXPECT_GT(place.x, 120);
    game.Run(1.6);
    EXPECT_THAT(Sparks(game), testing::IsEmpty());

    NavigationHelper::PushPopup(Popup::CommonPopup,
                                NavigationHelper::SpawnParam().Set("title", "Spark").Set("info", "?"));
    game.Run(0.5);
    game.Press("Ok");
    game.Picture("TouchSpark");
    EXPECT_EQ(Sparks(game).size(), 1u) << "over popups, too";
    game.Run(0.5);
    EXPECT_EQ(game.Top(), "QuietPage") << "and the touch reaches what lies below";
    EXPECT_THAT(game.errors, testing::IsEmpty());
}

TEST(TouchJourney, StartsDragAfterFiveMillimetres) {
    QuietGame game({.dpi = 440});
    // 5 mm are 5 / 25.4 inches; at 440 dpi that is 86.6 pixels, cut to 86.
    EXPECT_EQ(game.app.Get<Pointers>().dragThreshold, 86);
}
