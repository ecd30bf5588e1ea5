/*
 * Fills a shop cell for one box and opens the rate popup for it. SetData must run first, because
 * it stores the row that the popup receives and sets up the open buttons. UpdateInfo afterwards
 * refreshes just those buttons, not the name, icon or grades.
 */
#include "game/menus/shop/boxes/ShopBoxCommonCellView.h"
#include <boost/algorithm/string/join.hpp>
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/menus/shop/boxes/ShopBoxOpenButton.h"
#include "game/menus/shop/ShopCellData.h"
#include "game/screens/NavigationHelper.h"
#include "game/tables/CellParser.h"
#include "game/tables/shop/Shop.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::LocalizeHelper;
using Helper::Lookups;
using Helper::NavigationHelper;
ENGINE_COMPONENT(ShopBoxCommonCellView)

void ShopBoxCommonCellView::SetData(const ShopCellData& data, std::size_t index) {
    // Throws if the index is outside the list.
    _shopData = data.Data.at(index);
    imageBoxIcon->sprite = Lookups::GetShopSprite(_shopData->IconName);
    textName->SetText(LocalizeHelper::FromShop(_shopData->NameKey));
    std::vector<std::string> grades;
    for (const int grade : MasterData::CellParser::ParsingList<int>(_shopData->GachaAppearGrade))
        grades.push_back(Lookups::GetGradeText(grade));
    textInfo->SetText(Engine::Format(LocalizeHelper::FromShop("KEY_BOX_INFO"),
                                     boost::join(grades, LocalizeHelper::FromCommon("Comma"))));
    // The position of a button selects its type, amount and cost in the row. Init reads the type
    // with at(), so a row with fewer types than the cell has buttons throws.
    for (std::size_t i = 0; i < boxOpenButtons.size(); ++i) boxOpenButtons[i]->Init(data, *_shopData, i);
}

void ShopBoxCommonCellView::UpdateInfo() {
    for (const auto& button : boxOpenButtons) button->UpdateInfo();
}

void ShopBoxCommonCellView::OnClick_Info() {
    NavigationHelper::PushPopup(Helper::Popup::ShopBoxGachaRatePopup,
                                NavigationHelper::SpawnParam().Set("shop_table_data", _shopData));
}
}  // namespace Brisel
