/*
 * Turns game events into plain strings and sends them to the analytics service. The methods with
 * typed arguments build or pick a name and hand it on until it reaches Log(const std::string&).
 * That one method writes it to the debug log and then sends it inside the application's Guard.
 */
#include "game/services/AnalyticsHelper.h"
#include "engine/base/Format.h"
#include "engine/core/Application.h"
#include "game/tables/shop/Shop.h"
#include "packages/logging/Log.h"
#include "packages/services/VelmorService.h"

namespace Brisel {
using Engine::Format;
using VelmorGames::VelmorService;

void AnalyticsHelper::SetupService() {
    VelmorService::Instance().SetupAnalytics({VelmorGames::AnalyticsType::AnalyticsService});
}

void AnalyticsHelper::Log(const std::string& log) {
    ::Log::Verbose("AnalyticsHelper", "Log: {0}", log);
    Engine::App().Guard([&] { VelmorService::Instance().Analytics.LogEvent(log); });
}

void AnalyticsHelper::Log(AppEventType eventType) { Log(Format("{0}", eventType)); }
// The number is padded to three digits: Stage_Success_ with stage 12 gives Stage_Success_012.
void AnalyticsHelper::Stage(AppEventType eventType, int stage) { Log(Format("{0}{1:D3}", eventType, stage)); }

void AnalyticsHelper::StageStart(int stage, int baseCampCount) {
    Log(Format("StageStart stage: {0}, baseCampCount: {1}", stage, baseCampCount));
}

void AnalyticsHelper::StageEnd(int stage, int baseCampCount, bool isClear) {
    Log(Format("StageEnd stage: {0}, baseCampCount: {1}, isClear: {2}", stage, baseCampCount, isClear));
}

void AnalyticsHelper::PurchaseIap(const MasterData::Shop& shop) { Log(shop.Log); }

void AnalyticsHelper::Tutorial(TutorialEventType type) {
    // The id is the member's numeric value, so dialog_03 is sent as "Tutorial : 3 dialog_03".
    Tutorial(static_cast<int>(type), Format("{0}", type));
}

void AnalyticsHelper::Tutorial(int tutorialEventId, const std::string& tutorialEventName) {
    Log(Format("Tutorial : {0} {1}", tutorialEventId, tutorialEventName));
}
}  // namespace Brisel
