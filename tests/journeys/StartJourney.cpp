// The start of the game up to the title, partly with the real server.
#include "game/player/DataHelper.h"
#include "game/screens/ToastController.h"
#include "game/tables/GameDefine.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/zantor/local/LocalServer.h"
#include "packages/zantor/ZantorClient.h"
#include "tests/journeys/QuietGame.h"
#include "tests/journeys/TemporaryFolder.h"

// Starts the whole game on a temporary data folder and checks what the player meets before and on
// the way to the title: language, session notice, blocking overlay, toasts and a server that comes
// late. Each test prepares the device or the folder first, since Begin() reads them, and then
// advances simulated time with Run() before it looks at the top screen. The overlay and toast test
// uses a quiet page instead of a real start.
TEST(Start, ShowsSplashAndSelectsDeviceLanguage) {
    // Device language and expected choice. French and plain "Chinese" have no match and fall back
    // to English.
    const std::pair<const char*, const char*> languages[] = {
        {"Korean", "Korean"},
        {"French", "English"},
        {"Chinese", "English"},
        {"Chinese (Traditional)", "Chinese (Traditional)"}};
    for (const auto& [language, selected] : languages) {
        // A new folder for each language, so that no choice stored by the previous pass can win
        // over the device.
        const TemporaryFolder folder;
        Game game(folder.path);
        game.device.language = language;
        game.Begin();
        game.Run(1);
        EXPECT_EQ(Game::Top(), "EntryPointPage");
        EXPECT_EQ(game.app.Get<Localisation>().Language(), selected) << language;
        EXPECT_EQ(Brisel::Define::GameDefine::aLanguage.at(std::size_t(DataHelper::LanguageIndex())),
                  selected);
    }
}

TEST(Start, KeepsChosenLanguageAndIgnoresDamagedRecord) {
    const TemporaryFolder folder;
    Game game(folder.path);
    game.device.language = "German";
    // The stored index 5 must win over the German device: the result below is Japanese.
    game.device.Preferences().SetInt("KEY_LANGUAGE_INDEX", 5);
    // The JSON breaks off after a key, so it cannot be parsed; the start must still reach its
    // first page.
    ASSERT_TRUE(ReplaceFile(folder.path / "player.json", "{\"IsUnlockedAds\":"));
    game.Begin();
    game.Run(1);
    EXPECT_EQ(game.app.Get<Localisation>().Language(), "Japanese");
    EXPECT_EQ(Game::Top(), "EntryPointPage");
}

TEST(Start, ShowsSessionTakeoverOnce) {
    const TemporaryFolder folder;
    Game game(folder.path);
    game.Begin();
    game.Run(1);
    ZantorSDK::ZantorClient::OnSessionConflict()();
    // A second conflict while the notice is open must not stack another: a single pop below
    // uncovers the page.
    ZantorSDK::ZantorClient::OnSessionConflict()();
    game.Run(0.5);
    EXPECT_EQ(Game::Top(), "CommonPopup");
    EXPECT_LT(game.app.time.scale, 0.001);
    // Neither Back nor a tap outside closes the notice.
    game.PressBack();
    game.device.Tap({540, 100});
    game.Run(1);
    EXPECT_EQ(Game::Top(), "CommonPopup");
    SingleNavigation::Instance().PopAsync().Forget();
    game.Run(0.5);
    EXPECT_EQ(Game::Top(), "EntryPointPage");
}

TEST(Start, ShowsBlockingOverlayAndToasts) {
    QuietGame game;
    NavigationHelper::PushPopup(Popup::CommonPopup);
    game.Run(0.5);
    NavigationHelper::BeginNetworkProgress(false);
    game.Run(0.1);
    EXPECT_FALSE(game.CanTouch("Ok"));
    game.Picture("NetworkProgress");
    // Takes effect at once: Ok can be touched again without running another frame.
    NavigationHelper::EndNetworkProgress();
    EXPECT_TRUE(game.CanTouch("Ok"));

    auto& toast =
        game.app.scenes.FindFirst<Brisel::ToastController>()->Owner().Need<Brisel::ToastController>();
    const auto& group = toast.Owner().Need<CanvasGroup>();
    // The second call comes while the first toast is still visible and extends it: opaque 1 s
    // after the second call, gone 2.5 s after it.
    for (int i = 0; i < 2; ++i) {
        toast.Show(LocalizeHelper::FromPopup("Go_BaseCamp_Warning_Info"));
        game.Run(1);
        EXPECT_EQ(group.opacity, 1);
        game.Picture("Toast");
    }
    EXPECT_TRUE(game.CanTouch("Ok"));
    game.Run(1.5);
    EXPECT_EQ(group.opacity, 0);
    game.navigation.PushToastMessage("Copied.");
    game.Run(1);
    game.Picture("NavigatorToast");
    game.Run(2);
}

TEST(Start, FindsAppServerThatStartsLate) {
    constexpr double LONG =
        1e5;  // seconds; the game's clock runs much faster than the server's replies arrive
    const TemporaryFolder folder;
    Game game(folder.path);
    game.UseServerProgram();
    Game::Agree(game.device);
    // A file where the server needs a folder keeps it from storing anything, which the game
    // reports as a full disk.
    ASSERT_TRUE(ReplaceFile(folder.path / "backend", "in place of its folder"));
    game.Begin();
    ASSERT_TRUE(game.Meet("CommonPopup", LONG));
    EXPECT_EQ(Game::Read("Info"), LocalizeHelper::FromPopup("Disk_Full_Info"));
    // Must happen before Ok, which tries the start again.
    std::filesystem::remove(folder.path / "backend");
    game.Press("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", LONG));
    EXPECT_EQ(VelmorGames::ServerConnector::Instance().serverUrl, game.link.Child()->WebAddress());
}
