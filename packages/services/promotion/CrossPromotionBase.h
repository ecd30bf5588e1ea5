// What all views of the maker's other games have in common: each waits until the app server has said which
// there are, and shows its own list of them.
#pragma once
#include "engine/core/Component.h"
#include "packages/services/web/CampaignData.h"

namespace VelmorGames {
enum class PromotionState { None, RequestPromotionApps, ResponsePromotionData };

class CrossPromotionBase : public Engine::Component {
public:
    bool isAutoConnect = true;  // shows itself whenever it is switched on

    void OnEnable() override;
    Engine::Task<> Show();
    virtual bool GetAppList() = 0;  // takes its list; whether there is anything in it
    virtual Engine::Task<> ShowAppList() = 0;

protected:
    static constexpr const char* NO_DATA = "크로스 프로모션 앱 데이터가 없음.";
    static void WriteLine(const std::string& line);

    PromotionState _promotionState = PromotionState::None;

private:
    bool _isShowing = false;

    BOOST_DESCRIBE_CLASS(CrossPromotionBase, (Engine::Component), (isAutoConnect), (), ())
};
}  // namespace VelmorGames
