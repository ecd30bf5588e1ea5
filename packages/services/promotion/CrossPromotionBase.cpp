#include "packages/services/promotion/CrossPromotionBase.h"
#include "engine/core/Application.h"
#include "packages/services/web/ServerConnector.h"

namespace VelmorGames {
using namespace Engine;

void CrossPromotionBase::WriteLine(const std::string& line) { App().WriteLog(LogChannel::Plain, line); }

void CrossPromotionBase::OnEnable() {
    if (isAutoConnect) Show().Forget();
}

// Does nothing while a previous call is running, for example if the object is disabled and enabled again.
Task<> CrossPromotionBase::Show() {
    struct ShowingGuard {
        bool& isShowing;
        ~ShowingGuard() { isShowing = false; }
    };
    if (_isShowing) co_return;
    _isShowing = true;
    const ShowingGuard guard{_isShowing};
    if (_promotionState != PromotionState::ResponsePromotionData) {
        co_await ServerConnector::Instance().WaitForGetPromotion();
        _promotionState = PromotionState::RequestPromotionApps;
        if (GetAppList()) _promotionState = PromotionState::ResponsePromotionData;
    }
    co_await ShowAppList();
}
}  // namespace VelmorGames
