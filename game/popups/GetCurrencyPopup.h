// Shows what the player has just been given. Parameter: "dic_item_list", currencies with their amounts
// (Engine::OrderedMap<CurrencyType, int>). Whoever opens it has granted them.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class CurrencyItemInfo;

class GetCurrencyPopup : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnClick_Ok();

private:
    std::vector<Engine::Ref<CurrencyItemInfo>> currencyItemInfoList;

    BOOST_DESCRIBE_CLASS(GetCurrencyPopup, (PopupController), (OnClick_Ok), (), (currencyItemInfoList))
};
}  // namespace Brisel
