/*
 * Shows one clickable object for a tutorial step and carries out its click. SetData stores the
 * callback, and the click on the gift box uses it up: it adds the gold, opens a popup that lists
 * it, and only then calls back.
 */
#include "game/tutorial/TutorialTempPrefab.h"
#include "engine/templates/ComponentType.h"
#include "game/player/PlayerViewModel.h"
#include "game/screens/NavigationHelper.h"
#include "game/tables/Constants.h"

namespace Brisel {
using Helper::NavigationHelper;
using MasterData::CurrencyType;
ENGINE_COMPONENT(TutorialTempPrefab)

void TutorialTempPrefab::SetData(int objIndex, std::function<void()> action) {
    SetActive(true);
    did = std::move(action);
    // An index outside the list, such as -1, hides all objects, whereas GetTempObjectPosition
    // throws for it.
    for (std::size_t i = 0; i < objs.size(); ++i) objs[i]->SetActive(static_cast<int>(i) == objIndex);
}

const Engine::Transform& TutorialTempPrefab::GetTempObjectPosition(int objIndex) const {
    return objs.at(static_cast<std::size_t>(objIndex))->transform;
}

void TutorialTempPrefab::OnClick_GiftBox_Gold() {
    constexpr int GOLD = MasterData::Constants::TUTORIAL_GIFT_BOX_GOLD_AMOUNT;
    // Emptied before anything is paid, so each SetData grants the gold at most once.
    const auto next = std::exchange(did, nullptr);
    if (!next) return;  // a second click
    _playerViewModel->AddCurrency(CurrencyType::Gold, GOLD);
    Engine::OrderedMap<CurrencyType, int> items;
    items[CurrencyType::Gold] = GOLD;
    NavigationHelper::PushPopup(Helper::Popup::GetCurrencyPopup,
                                NavigationHelper::SpawnParam().Set("dic_item_list", items));
    next();
}
}  // namespace Brisel
