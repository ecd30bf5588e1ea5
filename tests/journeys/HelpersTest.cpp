// Tests of Game.h and OnScreen.h, which all journeys use.
#include "engine/ui/controls/Toggle.h"
#include "tests/journeys/Game.h"

// Drawing every later frame would slow down the test.
TEST(JourneyHelpers, StopDrawingAfterScreenshot) {
    Game game({.size = {360, 640}});
    const std::filesystem::path file = game.resources.folder / "Seen.png";
    // Saving a picture makes the device draw, so both checks below belong together: the file must
    // be there, and the device must be back to not drawing.
    OnScreen::SavePicture(game.device, file);
    EXPECT_TRUE(std::filesystem::exists(file));
    EXPECT_FALSE(game.device.Draws());
}

TEST(JourneyHelpers, ChooseButtonByPath) {
    // Both buttons are called "Use", 200 units wide and 600 apart, so they do not overlap and only
    // the parent's name tells them apart.
    const char* both =
        "<Object name='QuietPage' anchors='fill'><PageController/>"
        "<Object name='Device' at='0 300'><Object name='Use' template='View/Use'/></Object>"
        "<Object name='Account' at='0 -300'><Object name='Use' template='View/Use'/></Object></Object>";
    Game game({}, "English",
              {{"View/QuietPage.xml", both},
               {"View/Use.xml", "<Object size='200 200'><Image/><Toggle/></Object>"}});
    const auto isOn = [&](const char* path) { return game.Find(path)->Need<Toggle>().IsToggledOn(); };
    // The second button in the document is pressed first. A search that ignored "Account" would
    // meet Device/Use and fail here.
    game.Press("Account/Use");
    EXPECT_TRUE(isOn("Account/Use"));
    EXPECT_FALSE(isOn("Device/Use"));
    game.Press("Device/Use");
    EXPECT_TRUE(isOn("Device/Use"));
}
