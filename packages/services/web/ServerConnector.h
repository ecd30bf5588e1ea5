// Asks the app server whether this version of the game is current and which other games there are, and counts
// how long the game has been played before it may show a film about one. It stands in the first scene and
// lives for the whole run; the title and the views of the other games read what it has heard.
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
    std::string serverUrl;  // until there is one, it waits
    bool isAutoRequestCampaign = true;
    float secondsForVideoPromoPlay = 300;

    static ServerConnector& Instance();  // there must be one in the loaded scenes
    void OnCreate() override;
    void OnStart() override;

    // ---- the version
    VelmorGames::VersionState VersionState() const { return _versionState; }
    bool IsNewVersion() const;
    std::string ServerVersion() const;  // the last one that the server lists
    std::string VersionCheckUrl() const;
    Engine::Task<> WaitForCheckVersion();
    // Ends when the server has said which versions are current. Where it could not be asked, two more tries
    // follow; then nobody waits for it any longer.
    Engine::Task<> WaitForServerCheck();
    Engine::Task<> WaitForManuallyConnect();  // all of it once more

    // ---- the other games
    std::string CampaignUrl() const;
    Engine::Task<> WaitForPromotionData();  // fetches them
    Engine::Task<> WaitForGetPromotion();   // ends when a fetch has ended, well or not
    Engine::Task<> WaitForVideoCheckSeconds();
    bool IsUsable() const;
    bool CanCallScrollPromotion() const;
    bool CanPlayVideoPromotion() const { return secondsForVideoPromoPlay <= _checkPlayedSeconds; }
    // Absent when the server has not named that list. This game is never among them.
    Apps GetMainAppsData() const { return Others(&CampaignData::mainApps); }
    Apps GetSkillzAppsData() const { return Others(&CampaignData::skillzApps); }
    Apps GetStoreAppsData() const { return Others(&CampaignData::storeApps); }
    Apps GetVideoAppsData() const { return Others(&CampaignData::videoApps); }

private:
    Engine::Task<> ConnectAsync();
    Engine::Task<VelmorGames::VersionState> AskForVersion();
    Engine::Task<> CountPlayedSeconds();
    Apps Others(Apps CampaignData::*list) const;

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
