#include "game/player/PlayerViewModel.h"
#include "game/player/PlayerBundle.h"
#include "game/tables/hero/PlayerGrowthTable.h"
#include "game/tables/hero/PlayerGrowthValueTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using namespace MasterData::Extension::TableExtension;

void PlayerViewModel::Initialize() {
    InitializeCurrencies();
    InitializeProgress();
    InitializeGrowth();
    InitializeGiftBoxes();
    IsUnlockedAds = IsPurchasePackage = false;
}

bool PlayerViewModel::CheckEnablePlayerGrowthUp() const {
    for (const System::PlayerGrowthElement& element : GrowthValues()) {
        const auto* growth = GetPlayerGrowthTable(element.abilityType);
        const auto& values = GetPlayerGrowthValueTableListFromAbility(element.abilityType);
        if (!growth || element.level >= GetMaxLevel(values, stageData.ReachedMaxStage)) continue;
        const int price = GetGrowthCostForNext(*growth, values, element.level, 1);
        if (price >= 1 && IsEnoughCurrency(MasterData::CurrencyType::Gold, price)) return true;
    }
    return false;
}

System::PlayerBundle PlayerViewModel::GetBundle() const {
    System::PlayerBundle bundle;
    bundle.IsUnlockedAds = IsUnlockedAds;
    bundle.IsPurchasePackage = IsPurchasePackage;
    return bundle;
}

void PlayerViewModel::SetBundle(const System::PlayerBundle& bundle) {
    IsUnlockedAds = bundle.IsUnlockedAds;
    IsPurchasePackage = bundle.IsPurchasePackage;
}
}  // namespace Brisel::ViewModel
