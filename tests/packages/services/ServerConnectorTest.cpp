/*
 * Tests the version check, the connector and the remote configuration against a server that runs
 * inside the simulated device. The fixture sets the server address and installs InsideAppServer as
 * the device's network; a test then either changes the server's answers through app-server.json or
 * replaces the network with a fixed reply. Requests finish only while the simulated time runs, so
 * tests call Run or Await before they look at results.
 */
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/device/Preferences.h"
#include "packages/services/web/InsideAppServer.h"
#include "packages/services/web/RemoteConfig.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/services/web/ServerHelper.h"
#include "tests/Await.h"

using namespace Engine;
using namespace VelmorGames;
using testing::ElementsAre;
using RecordedCall = ScriptedDevice::RecordedCall;

namespace {
constexpr const char* CONNECTOR =
    "<Object name='App'><ServerConnector serverUrl='http://127.0.0.1:1/' isSandbox='false'/></Object>";

// Adds one field to those of the base, so that a test can see both a value from the server and a
// default of the base.
struct Config : VelmorGames::Server::RemoteConfig::BaseJsonData {
    std::string default_live_server_ip;
};
// Names the base and the field for reflection; a new field has to be added to this list too.
BOOST_DESCRIBE_STRUCT(Config, (VelmorGames::Server::RemoteConfig::BaseJsonData), (default_live_server_ip))

struct AppServerTest : testing::Test {
    Play play;
    // The latest request answered by a reply from SetReply; it stays empty while InsideAppServer
    // answers.
    WebRequest last;
    AppServerTest() {
        ServerHelper::SetUrl(InsideAppServer::ADDRESS);
        play.device.web = InsideAppServer(play.device, play.device.DataFolder());
    }
    // Works after the server was installed, and also between two requests of one test, because the
    // file is not read only once at construction.
    void SetOverrides(const std::string& json) {
        ASSERT_TRUE(ReplaceFile(play.device.DataFolder() + "/app-server.json", json));
    }
    // Replaces the server for all addresses. Status and body are copied into the function, while
    // the request is stored in the fixture.
    void SetReply(int status, const std::string& body) {
        play.device.web = [=, this](const WebRequest& request) {
            last = request;
            return WebReply{status, body, "broken"};
        };
    }
    // Gives no value if the server sent no usable configuration, and throws if the request or its
    // reply failed.
    std::optional<Config> Fetch() {
        return Await(play, VelmorGames::Server::RemoteConfig::RequestAsync<Config>());
    }
};
}  // namespace

TEST(VersionCheck, ComparesCommonPartsAndReportsInvalidVersions) {
    using enum VersionState;
    Play play;
    // An older app that is still in the server's list may update; one that is missing from it
    // must. Parts are compared as numbers, so 1.10.0 is above 1.9.0. "1.2.0" and "1.2" agree in
    // their common parts but are not the same version, which forces the update. One bad entry,
    // such as "9" or a part too large for a 32-bit int, spoils the whole list. "beta" equals
    // "beta" although neither can be parsed.
    const std::tuple<const char*, std::vector<std::string>, VersionState> cases[] = {
        {"1.0.0", {"1.0.0", "1.1.0"}, RequireUpdate},
        {"1.0.0", {"1.1.0"}, RequireForceUpdate},
        {"1.1.0", {"1.1.0"}, Equal},
        {"2.0", {"1.1.0"}, HigherThanServer},
        {"1.10.0", {"1.9.0", "1.10.0"}, Equal},
        {"1.2.0", {"1.2"}, RequireForceUpdate},
        {"1.1.0", {"2.0.1", "1.1.0", "2.0.1"}, RequireUpdate},
        {"1.0.0", {}, Error},
        {"1.0.0", {"<html>"}, Error},
        {"1.0.0", {"1.1.0", "9"}, Error},
        {"1.0.0", {"1.1.99999999999"}, Error},
        {"beta", {"1.1.0"}, Error},
        {"beta", {"beta"}, Equal}};
    for (const auto& [app, server, state] : cases)
        EXPECT_EQ(CheckVersionState(app, server), state) << app << " " << testing::PrintToString(server);
}

TEST_F(AppServerTest, ReceivesOneRequestOfEachKindAtStart) {
    play.Make(CONNECTOR);
    play.Run(1);
    auto& connector = ServerConnector::Instance();
    EXPECT_EQ(connector.VersionState(), VersionState::Equal);
    EXPECT_EQ(connector.ServerVersion(), "1.0.0");
    EXPECT_TRUE(connector.IsUsable());
    EXPECT_FALSE(connector.CanCallScrollPromotion());
    // The order counts: the version check comes before the campaign, and no further request
    // follows.
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::REQUEST),
                ElementsAre("POST http://127.0.0.1:1/api/v2/app/versioncheck",
                            "POST http://127.0.0.1:1/api/campaign/current"));
}

TEST_F(AppServerTest, RepliesWithEntriesOfItsFile) {
    SetOverrides(R"({"versions": ["1.0.0", "1.1.0"],
            "configuration": {"default_live_server_ip": "https://play.example"},
            "campaigns": {"storeApps": [{"bundleID": "com.velmor.brisel"}, {"bundleID": "com.velmor.rook"}]}})");
    play.Make(CONNECTOR);
    play.Run(1);
    auto& connector = ServerConnector::Instance();
    EXPECT_EQ(connector.VersionState(), VersionState::RequireUpdate);
    EXPECT_EQ(connector.ServerVersion(), "1.1.0");
    EXPECT_TRUE(connector.CanCallScrollPromotion());
    // Two store games were sent, but only the second one is kept.
    ASSERT_EQ(connector.GetStoreAppsData()->size(), 1u);
    EXPECT_EQ(connector.GetStoreAppsData()->at(0).bundleID, "com.velmor.rook");
    const auto config = Fetch();
    ASSERT_TRUE(config);
    EXPECT_EQ(config->default_live_server_ip, "https://play.example");
    // The configuration in the file does not mention this field, so the value is the default.
    EXPECT_TRUE(config->show_more_game_head_to_head);

    // Incomplete JSON makes the server's file unreadable. The connector turns this into a state,
    // whereas the configuration request throws.
    SetOverrides("{");
    Await(play, connector.WaitForManuallyConnect());
    EXPECT_EQ(connector.VersionState(), VersionState::Error);
    EXPECT_THROW(Fetch(), std::runtime_error);
}

TEST_F(AppServerTest, DoesNotBlockGameIfItFails) {
    // The causes add up because none is undone. The endless delay must therefore come after the
    // bad replies, which would otherwise end as timeouts as well.
    const std::function<void()> failures[] = {[&] { SetReply(0, ""); },
                                              [&] { SetReply(404, "<html>"); },
                                              [&] { SetReply(200, "{\"data\":[]}"); },
                                              [&] { SetReply(200, "[[[[["); },
                                              [&] { play.device.webDelay = 1e9; },
                                              [&] { play.device.reachability = Reachability::None; }};
    // The first connection succeeds, so each Error below has to replace an earlier state.
    auto& home = play.Make(CONNECTOR);
    play.Run(1);
    auto& connector = home.Need<ServerConnector>();
    for (const auto& cause : failures) {
        cause();
        const double begin = play.device.Seconds();
        Await(play, connector.WaitForManuallyConnect());
        Await(play, connector.WaitForServerCheck());
        EXPECT_EQ(connector.VersionState(), VersionState::Error);
        // Measured on the device's clock over both waits. The upper limit proves that even a reply
        // delayed by 1e9 seconds is given up.
        EXPECT_LT(play.device.Seconds() - begin, 18);
        EXPECT_GT(play.device.Seconds() - begin, 1.9);
    }
}

TEST_F(AppServerTest, ReceivesHeadersThatIdentifyGame) {
    SetReply(200, R"({"data":"","error":""})");
    play.device.appIdentifier = "com.velmor.skillz";
    // Empty data is a valid reply without a configuration, so nothing is thrown.
    EXPECT_FALSE(Fetch());
    EXPECT_THAT(last.headers,
                ElementsAre(testing::Pair("Content-Type", "application/json"), testing::Pair("cp-stt", "0"),
                            testing::Pair("cp-bid", "com.velmor.skillz"), testing::Pair("cp-pfm", "2"),
                            testing::Pair("cp-ver", "1.0.0"), testing::Pair("cp-env", "s"),
                            testing::Pair("cp-mkt", "gp")));
    // An error text outweighs valid data and gives no value; a failing status, as below, throws
    // even if the data could be read.
    SetReply(200, R"({"data":"{}","error":"closed"})");
    EXPECT_FALSE(Fetch());
    SetReply(500, R"({"data":"{}"})");
    EXPECT_THROW(Fetch(), std::runtime_error);
}

TEST_F(AppServerTest, OpensPublisherPageInDeviceStore) {
    // Before a store is set, the link leads to a page on the server itself; with GOOGLE_PLAY it
    // opens the store's own address.
    ServerHelper::OpenCompanyLink();
    play.device.Services().store.name = StoreProvider::GOOGLE_PLAY;
    ServerHelper::OpenCompanyLink();
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::URL),
                ElementsAre("http://127.0.0.1:1/games", "market://dev?id=VelmorGames"));
}

TEST_F(AppServerTest, PlayTimeForVideosIsCountedAcrossRuns) {
    // Stands for the time counted in earlier runs. After 0.5 s the sum is 299.5 and videos are
    // still refused; after 1.5 s it is 300.5 and they are allowed.
    play.device.Preferences().SetFloat("CheckedSecondsForVideoPlay", 299);
    play.Make(CONNECTOR);
    play.Run(0.5);
    auto& connector = ServerConnector::Instance();
    EXPECT_FALSE(connector.CanPlayVideoPromotion());
    play.Run(1);
    EXPECT_TRUE(connector.CanPlayVideoPromotion());
    play.Run(5);
    // Counting on would have given about 305, so the counter stops soon after its goal is reached.
    EXPECT_EQ(play.device.Preferences().GetFloat("CheckedSecondsForVideoPlay"), 301);
}
