#include <grpcpp/create_channel.h>
#include <grpcpp/security/credentials.h>
#include <gtest/gtest.h>

#include <atomic>
#include <csignal>
#include <fstream>
#include <mutex>
#include <thread>

#include "engine/base/Crypto.h"
#include "packages/zantor/local/LocalServer.h"
#include "Protos/account_svc.grpc.pb.h"
#include "Protos/inventory_svc.grpc.pb.h"
#include "Protos/order_svc.grpc.pb.h"
#include "Protos/storage_svc.grpc.pb.h"

namespace {
using namespace Zantor::Protos::V1;

constexpr int KILLS = 25;
constexpr const char* GAME = "com.velmor.brisel";
constexpr int COINS = 160;

// The connection to the server that is running now.
class CurrentChannel {
public:
    void Set(std::shared_ptr<grpc::Channel> channel) {
        const std::lock_guard lock(_mutex);
        _channel = std::move(channel);
    }
    std::shared_ptr<grpc::Channel> Get() const {
        const std::lock_guard lock(_mutex);
        return _channel;
    }

private:
    mutable std::mutex _mutex;
    std::shared_ptr<grpc::Channel> _channel;
};

// Plays on while the server is killed again and again, and repeats every call until it is confirmed.
class PersistentPlayer {
public:
    explicit PersistentPlayer(const CurrentChannel& channel) : _currentChannel(channel) {
        Account::SignUpRequest signUp;
        signUp.set_bundleid(GAME);
        signUp.set_nickname("guest");
        const auto account =
            Confirm<Account::SignUpReply>(signUp, &zantor::v1::account::AccountSvc::Stub::SignUp);
        Account::SignInRequest signIn;
        signIn.set_bundleid(GAME);
        signIn.set_providerkey(account.providerkey());
        const auto session =
            Confirm<Account::SignInReply>(signIn, &zantor::v1::account::AccountSvc::Stub::SignIn);
        _playerId = session.playerid();
        _token = session.accesstoken();
    }

    void PlayUntil(const std::atomic<bool>& end) {
        while (!end) {
            ++_round;
            Save();
            Earn();
            Buy();
        }
    }

    void ExpectEverythingOnce() {
        auto load = Mine<Storage::LoadRequest>();
        load.set_storagename("StageData");
        const auto slot = Confirm<Storage::LoadReply>(load, &zantor::v1::storage::StorageSvc::Stub::Load);
        EXPECT_EQ(slot.storage().data(), std::to_string(_round));
        const auto items = Confirm<Inventory::RetrieveAllItemsReply>(
            Mine<Inventory::RetrieveAllItemsRequest>(),
            &zantor::v1::inventory::InventorySvc::Stub::RetrieveAllItems);
        ASSERT_EQ(items.items_size(), 2);
        EXPECT_EQ(items.items(0).totalamount(), std::int64_t{_round} * COINS);
        EXPECT_EQ(items.items(1).totalamount(), _round);
        EXPECT_GT(_repetitions, 0);
    }

private:
    template <class Request>
    Request Mine() const {
        Request request;
        request.set_bundleid(GAME);
        request.set_playerid(_playerId);
        return request;
    }

    void Save() {
        auto request = Mine<Storage::SaveRequest>();
        request.set_storagename("StageData");
        request.set_data(std::to_string(_round));
        Confirm<google::protobuf::Empty>(request, &zantor::v1::storage::StorageSvc::Stub::Save);
    }
    void Earn() {
        auto request = Mine<Inventory::IncreaseRequest>();
        request.add_items()->set_name("1101");
        request.mutable_items(0)->set_freeamount(1);
        Confirm<Inventory::IncreaseReply>(request, &zantor::v1::inventory::InventorySvc::Stub::Increase);
    }
    void Buy() {
        auto request = Mine<Order::PurchaseWithCashRequest>();
        request.set_productid("502_coin_160");
        request.set_receiptdata(R"({"product":"502_coin_160","transaction":")" + Engine::NewSecureId() +
                                R"("})");
        Confirm<Order::PurchaseWithCashReply>(request, &zantor::v1::order::OrderSvc::Stub::PurchaseWithCash);
    }

    template <class Reply, class Request, class Stub>
    Reply Confirm(const Request& request,
                  grpc::Status (Stub::*method)(grpc::ClientContext*, const Request&, Reply*)) {
        const std::string id = Engine::NewSecureId();
        for (;; ++_repetitions) {
            grpc::ClientContext context;
            context.AddMetadata("authorization", "Bearer " + _token);
            context.AddMetadata("request-id", id);
            context.set_deadline(std::chrono::system_clock::now() + std::chrono::seconds(5));
            Stub stub(_currentChannel.Get());
            Reply reply;
            const grpc::Status status = (stub.*method)(&context, request, &reply);
            if (status.ok()) return reply;
            EXPECT_EQ(status.error_code(), grpc::StatusCode::UNAVAILABLE) << status.error_message();
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
    }

    const CurrentChannel& _currentChannel;
    std::string _playerId, _token;
    int _round = 0;
    int _repetitions = 0;
};

TEST(CrashRecovery, ConfirmedCallsAreAppliedExactlyOnceIfServerIsKilled) {
    const auto folder = std::filesystem::temp_directory_path() / ("brisel-survival-" + Engine::NewSecureId());
    std::filesystem::create_directories(folder);
    std::ofstream(folder / "Shop") << "IapId\tAmount\tConsumableType\n502_coin_160\t160\t0\n";
    const ZantorSDK::LocalServer::Settings settings{BRISEL_SERVER, folder, folder / "Shop", ""};
    CurrentChannel channel;
    const auto start = [&] {
        auto server = ZantorSDK::LocalServer::Start(settings);
        if (!server) throw std::runtime_error(server.Why());
        const std::string address = (*server)->BackendAddress().substr(sizeof "https://" - 1);
        channel.Set(grpc::CreateChannel(address, grpc::SslCredentials({(*server)->Certificate(), "", ""})));
        return std::move(*server);
    };

    auto neighbour = start();  // a second game on the same machine, which shares the folder
    auto server = start();
    PersistentPlayer player(channel);
    std::atomic<bool> end = false;
    std::thread playing([&] { player.PlayUntil(end); });
    for (int kill = 0; kill < KILLS; ++kill) {
        std::this_thread::sleep_for(std::chrono::microseconds(3000 + kill * 997 % 9000));
        ::kill(server->ProcessId(), SIGKILL);
        server = start();
    }
    end = true;
    playing.join();
    player.ExpectEverythingOnce();
    server.reset();
    neighbour.reset();
    std::filesystem::remove_all(folder);
}
}  // namespace
