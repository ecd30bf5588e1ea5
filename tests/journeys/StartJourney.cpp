// The start of the game up to the title, partly with the real server.
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>
#include <csignal>
#include "engine/base/Crypto.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/screens/ToastController.h"
#include "game/tables/GameDefine.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/zantor/local/LocalServer.h"
#include "packages/zantor/ZantorClient.h"
#include "tests/journeys/Game.h"
#include "tests/journeys/GameStart.h"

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

// Seconds. The game's clock runs much faster than the server's replies arrive.
constexpr double LONG = 1e5;

struct StartWithServer : testing::Test {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("brisel-start-" + NewSecureId());
    std::optional<GameStart> game{std::in_place, folder};

    StartWithServer() {
        game->UseServerProgram();
        GameStart::Agree(game->device);
    }
    ~StartWithServer() override {
        game.reset();
        std::filesystem::remove_all(folder);
    }
    std::string AppServer() const { return VelmorGames::ServerConnector::Instance().serverUrl; }
};

// Another program that takes a port as soon as it is free.
class OtherProgram {
public:
    explicit OtherProgram(int port) {
        sockaddr_in here{};
        here.sin_family = AF_INET;
        here.sin_port = htons(static_cast<std::uint16_t>(port));
        here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        const int yes = 1;
        setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        while (bind(_socket, reinterpret_cast<sockaddr*>(&here), sizeof here) != 0) usleep(1000);
        listen(_socket, 1);
    }
    OtherProgram(const OtherProgram&) = delete;
    ~OtherProgram() { close(_socket); }

private:
    int _socket = socket(AF_INET, SOCK_STREAM, 0);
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

TEST(Start, KeepsChosenLanguageAndBacksUpDamagedRecord) {
    Start start;
    start.device.language = "German";
    start.device.Preferences().SetInt("KEY_LANGUAGE_INDEX", 5);
    const std::filesystem::path record = std::filesystem::path(start.device.DataFolder()) / "player.json";
    std::ofstream(record) << "{\"IsUnlockedAds\":";
    start.Run(1);
    EXPECT_EQ(start.app->Get<Localisation>().Language(), "Japanese");
    EXPECT_EQ(SingleNavigation::Instance().GetTopViewName(), "EntryPointPage");
    EXPECT_FALSE(std::filesystem::exists(record));
    EXPECT_TRUE(std::filesystem::exists(record.string() + ".bak"));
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
    Game game;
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

TEST_F(StartWithServer, ReconnectsAfterServerRestartsOnOtherPorts) {
    game->Begin();
    ASSERT_TRUE(game->Meet("LobbyPage", LONG));
    const auto& child = game->link.Child();
    const int port = child->Port(), webPort = child->WebPort();
    kill(child->ProcessId(), SIGKILL);
    const OtherProgram first(port), second(webPort);
    game->app.project.Resolve<Brisel::ViewModel::PlayerViewModel>().AddCurrency(
        MasterData::CurrencyType::Coin, 5, false);
    ASSERT_TRUE(game->RunUntil([&] { return child->Port() != port; }, 100));
    EXPECT_TRUE(game->RunUntil([] { return !Brisel::KX_ServerDataManager::Instance().IsUploading(); }, LONG));
    EXPECT_EQ(AppServer(), child->WebAddress());
}

TEST_F(StartWithServer, FindsAppServerThatStartsLate) {
    ASSERT_TRUE(ReplaceFile(folder / "backend", "in place of its folder"));
    game->Begin();
    ASSERT_TRUE(game->Meet("CommonPopup", LONG));
    EXPECT_EQ(GameStart::Read("Info"), LocalizeHelper::FromPopup("Disk_Full_Info"));
    std::filesystem::remove(folder / "backend");
    game->Press("Ok");
    ASSERT_TRUE(game->Meet("LobbyPage", LONG));
    EXPECT_EQ(AppServer(), game->link.Child()->WebAddress());
}
