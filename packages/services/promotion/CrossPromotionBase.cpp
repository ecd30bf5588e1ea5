#include "packages/services/promotion/CrossPromotionBase.h"
#include "engine/core/Application.h"
#include "packages/services/web/ServerConnector.h"

namespace VelmorGames {
using namespace Engine;

void CrossPromotionBase::WriteLine(const std::string& line) { App().WriteLog(LogChannel::Plain, line); }

void CrossPromotionBase::OnEnable() {
    if (isAutoConnect) Show().Forget();
}

Task<> CrossPromotionBase::Show() {
    if (std::exchange(_isShowing, true)) co_return;
    if (_promotionState != PromotionState::ResponsePromotionData) {
        co_await ServerConnector::Instance().WaitForGetPromotion();
        _promotionState = PromotionState::RequestPromotionApps;
        if (GetAppList()) _promotionState = PromotionState::ResponsePromotionData;
    }
    co_await ShowAppList();
    _isShowing = false;
}
}  // namespace VelmorGames
