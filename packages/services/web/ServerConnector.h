// Asks the app server for the current versions of this game and for the publisher's other games, and counts
// the play time until the first promotion video. It is part of the first scene and lives for the whole run.
// The title and the promotion views read its results.
#pragma once
#include "engine/core/Component.h"
#include "packages/services/web/CampaignData.h"
#include "packages/services/web/VersionCheck.h"

namespace VelmorGames {
enum class CampaignConnectFlowState {
    None,
    TryGetPromotionData,
    FailGetPromotionData,
    SuccessGetPromotionData
};

class ServerConnector : public Engine::Component {
public:
    using Apps = CampaignData::Apps;
    bool isAutoVersionCheck = true;
    bool isSandbox = true;
    std::string serverUrl;  // the connection waits until it is set
    bool isAutoRequestCampaign = true;
    float secondsForVideoPromoPlay = 300;

    static ServerConnector& Instance();  // throws if no loaded scene has one
    void OnCreate() override;
    void OnStart() override;

    // ---- the version
    VelmorGames::VersionState VersionState() const { return _versionState; }
    bool IsNewVersion() const;
    std::string ServerVersion() const;  // the last one that the server lists
    std::string VersionCheckUrl() const;
    Engine::Task<> WaitForCheckVersion();  // requests the current versions once
    // Completes when the server has sent the current versions, or after two more attempts.
    Engine::Task<> WaitForServerCheck();
    Engine::Task<> WaitForManuallyConnect();  // repeats both requests

    // ---- the other games
    std::string CampaignUrl() const;
    Engine::Task<> WaitForPromotionData();  // fetches them
    Engine::Task<> WaitForGetPromotion();   // completes when a fetch has ended, even if it failed
    bool IsUsable() const;
    bool CanCallScrollPromotion() const;
    // nullopt if the server has not sent that list. This game is never included.
    Apps GetSkillzAppsData() const { return WithoutThisApp(&CampaignData::skillzApps); }
    Apps GetStoreAppsData() const { return WithoutThisApp(&CampaignData::storeApps); }

    // ---- unused in Brisel
    Engine::Task<> WaitForVideoCheckSeconds();
    bool CanPlayVideoPromotion() const { return secondsForVideoPromoPlay <= _checkPlayedSeconds; }
    Apps GetMainAppsData() const { return WithoutThisApp(&CampaignData::mainApps); }
    Apps GetVideoAppsData() const { return WithoutThisApp(&CampaignData::videoApps); }

private:
    Engine::Task<> ConnectAsync();
    Engine::Task<VelmorGames::VersionState> FetchVersionState();
    Engine::Task<> CountPlayedSeconds();
    Apps WithoutThisApp(Apps CampaignData::*list) const;

    VelmorGames::VersionState _versionState = VelmorGames::VersionState::None;
    std::vector<std::string> _serverVersions;
    float _checkPlayedSeconds = 0;
    CampaignConnectFlowState _campaignConnectFlowState = CampaignConnectFlowState::None;
    std::optional<CampaignData> _campaignData;

    BOOST_DESCRIBE_CLASS(ServerConnector, (Engine::Component),
                         (isAutoVersionCheck, isSandbox, serverUrl, isAutoRequestCampaign,
                          secondsForVideoPromoPlay),
                         (), ())
};
}  // namespace VelmorGames
