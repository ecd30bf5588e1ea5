// Base of the views of the publisher's other games. Waits until the app server has sent them, then shows the
// view's own list.
#pragma once
#include "engine/core/Component.h"
#include "packages/services/web/CampaignData.h"

namespace VelmorGames {
enum class PromotionState { None, RequestPromotionApps, ResponsePromotionData };

class CrossPromotionBase : public Engine::Component {
public:
    static constexpr const char* NO_DATA = "크로스 프로모션 앱 데이터가 없음.";
    bool isAutoConnect = true;  // shows the list whenever the object is enabled

    void OnEnable() override;
    Engine::Task<> Show();
    virtual bool GetAppList() = 0;  // reads the view's list; returns false if there is none
    virtual Engine::Task<> ShowAppList() = 0;

protected:
    static void WriteLine(const std::string& line);

    PromotionState _promotionState = PromotionState::None;

private:
    bool _isShowing = false;

    BOOST_DESCRIBE_CLASS(CrossPromotionBase, (Engine::Component), (isAutoConnect), (), ())
};
}  // namespace VelmorGames
