/*
 * Runs the sign-in against a backend inside the test process and checks which account is used,
 * what is saved and how failures are treated. The fixture's SignIn drives Login::SignInAndLoad to
 * its end and reads the names of the saved slots from the requests that the server recorded. Tests
 * queue outcomes on the server to make calls fail. Calling Player().Initialize() before another
 * SignIn stands for a new start of the game, because the player's data must then come from the
 * backend.
 */
#include <gmock/gmock.h>
#include "game/boot/BackendLink.h"
#include "game/boot/CustomConfig.h"
#include "game/boot/EntryPointLoader.h"
#include "game/boot/EntryPointPageController.h"
#include "game/boot/Login.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/RunState.h"
#include "game/services/TimeHelper.h"
#include "packages/zantor/local/InProcessServer.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorInitializer.h"
#include "Protos/account.pb.h"
#include "Protos/storage.pb.h"
#include "tests/Play.h"

using namespace Brisel;
using Engine::Task;
using MasterData::CurrencyType;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// The game with its rule tables loaded, on a device without an account.
struct LoginTest : testing::Test {
    Play play;
    std::vector<int> percents;
    // Collects the problems of all sign-ins in a test, unlike percents, which each SignIn clears.
    std::vector<Login::Problem> problems;

    LoginTest() {
        play.app.scenes.Load("Boot");
        // Disabled before the first frame, so that the scene's own loader does not start beside
        // the sign-ins of the tests.
        play.app.scenes.FindFirst<EntryPointLoader>()->SetEnabled(false);
        play.Frames(1);
        EntryPointPageController::Prepare(play.app.project.Resolve<Installer::ProjectInstaller>());
    }
    ViewModel::PlayerViewModel& Player() { return play.app.project.Resolve<ViewModel::PlayerViewModel>(); }

    // Signs in and returns the slots that were saved meanwhile.
    std::vector<std::string> SignIn() {
        const std::string SAVE = "zantor.v1.storage.StorageSvc/Save";
        // Held by reference because there may be no server before the first sign-in; the same
        // reference is used again once the sign-in has created it.
        const auto& server = BackendLink::Instance().Inside();
        const std::size_t before = server ? server->AttemptsOf(SAVE).size() : 0;
        // Shared with the task, which could outlive this function if the sign-in is not over after
        // three seconds.
        const auto isOver = std::make_shared<bool>();
        percents.clear();
        // Returns at once, as if the player had dismissed the message, so that the sign-in can go
        // on with its next attempt.
        const auto showProblem = [this](Login::Problem problem) -> Task<> {
            problems.push_back(problem);
            co_return;
        };
        const Login::Screen screen{[this](int percent) { percents.push_back(percent); }, showProblem};
        play.app.Run([=]() -> Task<> {
            co_await Login::SignInAndLoad(screen);
            *isOver = true;
        });
        play.Run(3);
        EXPECT_TRUE(*isOver);
        std::vector<std::string> slots;
        const auto saves = server->AttemptsOf(SAVE);
        // Skips the saves that were recorded before this sign-in.
        for (std::size_t i = before; i < saves.size(); ++i) {
            Zantor::Protos::V1::Storage::SaveRequest request;
            request.ParseFromString(saves[i].request);
            slots.push_back(request.storagename());
        }
        return slots;
    }
};
}  // namespace

TEST_F(LoginTest, CreatesGuestOnceAndSavesDefaultsOnlyInEmptySlots) {
    EXPECT_THAT(SignIn(), testing::IsSupersetOf({"StageData", "Revision", "PlayerData", "TutorialData"}));
    EXPECT_TRUE(std::ranges::is_sorted(percents));
    EXPECT_EQ(percents.back(), 100);
    EXPECT_TRUE(Player().tutorialData.isNeedTutorial);
    // All slots are filled by now, so a second sign-in has no defaults to save, and it must not
    // create a second guest either.
    EXPECT_THAT(SignIn(), IsEmpty());

    const auto signUps = BackendLink::Instance().Inside()->AttemptsOf("zantor.v1.account.AccountSvc/SignUp");
    ASSERT_EQ(signUps.size(), 1u);
    Zantor::Protos::V1::Account::SignUpRequest guest;
    guest.ParseFromString(signUps[0].request);
    EXPECT_EQ(guest.countrycode(), "us");
    EXPECT_EQ(guest.avatarname(), "1");
}

TEST_F(LoginTest, ResetsGiftBoxesOfOldVersionsOnce) {
    SignIn();
    const auto left = [this] { return Player().GetGiftBoxAmount(CurrencyType::Gold).first; };
    const int all = left();
    Player().SetOpenGiftBox(CurrencyType::Gold);
    play.Run(0.1);
    // Makes the data look as if an older version had left it. The next sign-in must save the gift
    // boxes and nothing else, and the opened box is available again.
    Helper::DataHelper::SetResetGiftBox_For_v0_1_9(false);
    Player().Initialize();
    EXPECT_THAT(SignIn(), ElementsAre("GiftBoxData"));
    EXPECT_EQ(left(), all);

    Player().SetOpenGiftBox(CurrencyType::Gold);
    // Gives the opened box time to be saved, since Initialize discards the state in memory. This
    // time the reset is already marked as done, so the box must stay opened.
    play.Run(0.1);
    Player().Initialize();
    EXPECT_THAT(SignIn(), IsEmpty());
    EXPECT_EQ(left(), all - 1);
}

// The stored key is the only access to a guest's account.
TEST_F(LoginTest, KeepsAccountUnlessBackendReportsItMissing) {
    SignIn();
    auto& session = Helper::DataHelper::AuthenticationRepository();
    const std::string player = session.PlayerId(), SIGN_IN = "zantor.v1.account.AccountSvc/SignIn";
    const auto& server = BackendLink::Instance().Inside();
    // Two passing failures in one sign-in: each is reported, and the attempt after them succeeds
    // with the same account.
    for (const auto status : {ZantorSDK::StatusCode::Internal, ZantorSDK::StatusCode::DeadlineExceeded})
        server->QueueOutcome(SIGN_IN, {.status = status});
    SignIn();
    EXPECT_EQ(session.PlayerId(), player);
    Helper::RunState::Get().gameMode = MasterData::GameMode::Auto;
    Player().AddCurrencyFromDropItem(CurrencyType::Gold, 40);
    // Only now is the account really reported as missing, so a new guest replaces it. This adds
    // the third problem to the two from before.
    server->QueueOutcome(SIGN_IN, {.status = ZantorSDK::StatusCode::NotFound});
    SignIn();
    EXPECT_NE(session.PlayerId(), player);
    EXPECT_EQ(Player().GetCurrency(CurrencyType::Gold), 40);  // pickups move to the new account
    using enum Login::Problem;
    EXPECT_THAT(problems, ElementsAre(SIGN_IN_FAILED, SIGN_IN_FAILED, SIGN_IN_FAILED));
}

// The device's clock was a year ahead until the sign-in.
TEST_F(LoginTest, SetsDailyTimesByBackendClock) {
    auto& shop = play.app.project.Resolve<ViewModel::ShopViewModel>();
    const Engine::DateTime today = Helper::TimeHelper::GetServerTimeUtc();
    // The daily times are first set by the wrong clock. Unless the sign-in corrects them, they
    // stay a year in the future and the boxes stay closed for that long.
    play.device.SetUtcTicks(today.AddYears(1).Ticks());
    Player().Initialize();
    shop.Initialize();
    play.device.SetUtcTicks(today.Ticks());
    SignIn();
    const Engine::DateTime now = Helper::TimeHelper::GetServerTimeUtc();
    EXPECT_LE(shop.todayTimeStamp, now);
    // Without any boxes the loop below would pass without checking anything.
    ASSERT_FALSE(Player().giftBoxDataList.empty());
    for (const auto& box : Player().giftBoxDataList) EXPECT_LE(box.nextActiveDateTime, now);
}

TEST_F(LoginTest, PrefersBackendInSettingsToOwnOne) {
    // The address has to be set before Connect, which chooses the backend. With it there must be
    // neither a server in this process nor a child process.
    ZantorSDK::ZantorInitializer::Instance().Settings.environmentUrls.staging = "https://play.example:443";
    BackendLink::Instance().Connect();
    EXPECT_FALSE(BackendLink::Instance().Inside());
    EXPECT_FALSE(BackendLink::Instance().Child());
}

TEST(CustomConfig, SelectsBackendByGameVersion) {
    CustomConfig config;
    ASSERT_TRUE(Engine::FromJson(R"({"default_live_server_ip": "https://all", "something_new": 1,
        "game_servers_aos": [{"version": "1.0.3", "ip": "https://old"}, {"version": "1.0.4", "ip": "https://new"},
                             {"version": "1.0.4", "ip": "https://never"}, {"version": "1.0.5"}],
        "maintenance_aos_dev": {"active": true}, "maintenance_ios_live": {"active": true}})",
                                 config));
    // Versions are compared as a whole, so 1.0 matches no entry. Of the two entries for 1.0.4 the
    // first counts, and the one for 1.0.5 has no address, which leads to the default. The unknown
    // field in the text does no harm.
    const std::pair<const char*, const char*> expected[] = {
        {"1.0.3", "https://old"}, {"1.0.4", "https://new"}, {"1.0.5", "https://all"}, {"1.0", "https://all"}};
    for (const auto& [version, address] : expected) EXPECT_EQ(config.GetGameServerIp(version), address);
    EXPECT_FALSE(config.GetMaintenance(false));
    EXPECT_TRUE(config.GetMaintenance(true)->active);
}
