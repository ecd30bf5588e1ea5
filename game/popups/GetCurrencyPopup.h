// Shows the currencies that the player has received; the caller adds them to the save. Parameter:
// "dic_item_list", the amount of each currency (Engine::OrderedMap<CurrencyType, int>).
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
