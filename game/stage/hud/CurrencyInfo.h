// Shows the amount of one currency and animates each change; larger changes take longer.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "packages/navigation/views/SubViewController.h"

namespace Brisel {
class CurrencyInfo : public VelmorGames::Navigation::SubViewController {
public:
    // Returns the seconds for which a counter is animated.
    static float CountingTime(std::int64_t change) { return change <= 10 ? 0.2f : change <= 20 ? 0.5f : 1; }
    void SetAmount(int amount) { AnimateTo(amount, 0); }  // without animation
    void UpdateAmount(int amount);
    void SetTextAmount(int value);                      // unused in Brisel
    void RefreshInfo() { SetAmount(_previousAmount); }  // call after a change of language

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnEnable() override { RefreshInfo(); }  // hiding the text stops its animation half-way

private:
    void SubscribeToAmount();
    void AnimateTo(int amount, float seconds);

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    MasterData::CurrencyType currencyType = MasterData::CurrencyType::None;
    Engine::Ref<Engine::Text> textAmount;
    Engine::Ref<Engine::Image> imageIcon;
    int _previousAmount = 0;  // target of the last animation

    BOOST_DESCRIBE_CLASS(CurrencyInfo, (SubViewController), (), (), (currencyType, textAmount, imageIcon))
};
}  // namespace Brisel
