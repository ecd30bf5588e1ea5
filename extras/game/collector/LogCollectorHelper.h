// Sends sample records of each kind to the log collector, for tests from a developer panel. Call SetData,
// InitSDK and Login first. If a setting is missing, this is logged and nothing is sent.
#pragma once
#include "engine/device/providers/StoreProvider.h"
#include "extras/engine/LogCollectorProvider.h"
#include "extras/game/collector/LogCollectorManager.h"
#include "packages/utility/KX_Singleton.h"

namespace Brisel::Helper {
class LogCollectorHelper : public KX_ComponentSingleton<LogCollectorHelper> {
public:
    void OnCreate() override;
    static void MLog(const std::string& log);

    void SetData();  // reads address and key; only the first call counts
    bool CheckServerIpAuthKey() const;
    void InitSDK();
    void Login();  // only the first call counts, even after a Logout
    void Logout();

    void ContentActInfos();
    void AdPerformInfo();
    void FileDownloadInfo();
    void InstallInfo();
    void FriendshipInfo();
    void ItemChangeInfo();
    void VMoneyChangeInfo();
    void ResourceChangeInfo();
    // order: empty if the store has no order of that product.
    void BuyInfo(const std::string& productId, const Engine::StoreProduct& product,
                 const Engine::StoreOrder& order = {});

private:
    void Send(const std::string& name, const auto& record) const;

    Engine::Ref<LogCollectorManager> collectorManager;
    std::string ServerIP, AuthKey, UUID, version;
    bool _isSetData = false, _isLogin = false;

    BOOST_DESCRIBE_CLASS(LogCollectorHelper, (ComponentSingleton),
                         (SetData, InitSDK, Login, Logout, ContentActInfos, AdPerformInfo, FileDownloadInfo,
                          InstallInfo, FriendshipInfo, ItemChangeInfo, VMoneyChangeInfo, ResourceChangeInfo),
                         (), (collectorManager))
};
}  // namespace Brisel::Helper
