// Shows the player's cogs or coins on screens where they are spent.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "packages/navigation/views/SubViewController.h"

namespace Brisel {
// A sub-view that ties one currency to a text and an icon when it is pushed. Its number is written
// by UpdataValue, which is public, so an owner can also set it directly.
class CurrencyInfo2 : public VelmorGames::Navigation::SubViewController {
public:
    void UpdataValue(int value);

    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    MasterData::CurrencyType currencyType = MasterData::CurrencyType::Gpoint;
    Engine::Ref<Engine::Text> textPointValue;
    Engine::Ref<Engine::Image> imageIcon;

    // Lists the members by name, so a renamed field has to be renamed here too.
    BOOST_DESCRIBE_CLASS(CurrencyInfo2, (SubViewController), (), (),
                         (currencyType, textPointValue, imageIcon))
};
}  // namespace Brisel
