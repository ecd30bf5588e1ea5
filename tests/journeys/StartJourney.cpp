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

namespace {
struct Start {
    SimulatedPhone device;
    std::unique_ptr<Application> app;
    std::vector<std::string> errors;

    void Run(double seconds) {
        app = std::make_unique<Application>(device);
        app->onLog.SubscribeForever([this](LogChannel channel, std::string_view line) {
            if (channel != LogChannel::Plain) errors.emplace_back(line);
        });
        app->scenes.Load("Boot");
        app->RunFor(seconds);
    }
};
}  // namespace

TEST(Start, ShowsSplashAndSelectsDeviceLanguage) {
    const std::pair<const char*, int> languages[] = {
        {"Korean", 4}, {"French", 0}, {"Chinese", 0}, {"Chinese (Traditional)", 6}, {"Indonesian", 9}};
    for (const auto& [language, index] : languages) {
        Start start;
        start.device.language = language;
        start.Run(1);
        EXPECT_EQ(SingleNavigation::Instance().GetTopViewName(), "EntryPointPage");
        EXPECT_EQ(DataHelper::LanguageIndex(), index) << language;
        EXPECT_EQ(start.app->Get<Localisation>().Language(),
                  Brisel::Define::GameDefine::aLanguage[static_cast<std::size_t>(index)]);
    }
}

TEST(Start, KeepsChosenLanguageAndIgnoresDamagedRecord) {
    Start start;
    start.device.language = "German";
    start.device.Preferences().SetInt("KEY_LANGUAGE_INDEX", 5);
    const std::filesystem::path record = std::filesystem::path(start.device.DataFolder()) / "player.json";
    std::ofstream(record) << "{\"IsUnlockedAds\":";
    start.Run(1);
    EXPECT_EQ(start.app->Get<Localisation>().Language(), "Japanese");
    EXPECT_EQ(SingleNavigation::Instance().GetTopViewName(), "EntryPointPage");
}

TEST(Start, ShowsSessionTakeoverOnce) {
    Start start;
    start.Run(1);
    ZantorSDK::ZantorClient::OnSessionConflict()();
    ZantorSDK::ZantorClient::OnSessionConflict()();
    start.app->RunFor(0.5);
    auto& navigation = SingleNavigation::Instance();
    EXPECT_EQ(navigation.GetTopViewName(), "CommonPopup");
    EXPECT_LT(start.app->time.scale, 0.001);
    start.device.Key("Escape");
    start.device.Tap({540, 100});
    start.app->RunFor(1);
    EXPECT_EQ(navigation.GetTopViewName(), "CommonPopup");
    navigation.PopAsync().Forget();
    start.app->RunFor(0.5);
    EXPECT_EQ(navigation.GetTopViewName(), "EntryPointPage");
}

TEST(Start, ShowsBlockingOverlayAndToasts) {
    QuietGame game;
    NavigationHelper::PushPopup(Popup::CommonPopup);
    game.Run(0.5);
    NavigationHelper::BeginNetworkProgress(false);
    game.Run(0.1);
    EXPECT_FALSE(game.CanTouch("Ok"));
    game.Picture("NetworkProgress");
    NavigationHelper::EndNetworkProgress();
    EXPECT_TRUE(game.CanTouch("Ok"));

    auto& toast =
        game.app.scenes.FindFirst<Brisel::ToastController>()->Owner().Need<Brisel::ToastController>();
    const auto& group = toast.Owner().Need<CanvasGroup>();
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
    ASSERT_TRUE(ReplaceFile(folder.path / "backend", "in place of its folder"));
    game.Begin();
    ASSERT_TRUE(game.Meet("CommonPopup", LONG));
    EXPECT_EQ(Game::Read("Info"), LocalizeHelper::FromPopup("Disk_Full_Info"));
    std::filesystem::remove(folder.path / "backend");
    game.Press("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", LONG));
    EXPECT_EQ(VelmorGames::ServerConnector::Instance().serverUrl, game.link.Child()->WebAddress());
}
