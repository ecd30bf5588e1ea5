// Everything about the player that lasts, except his equipment and the
// state of the shop. One instance is shared by all screens; it is made anew
// at each start and soft restart and then filled from the save sections.
#pragma once
#include "game/player/PlayerCurrencies.h"
#include "game/player/PlayerGrowth.h"
#include "game/player/PlayerProgress.h"
#include "game/player/shop/GiftBoxes.h"

namespace Brisel::System {
struct PlayerBundle;
}

namespace Brisel::ViewModel {
class PlayerViewModel : public PlayerCurrencies,
                        public PlayerProgress,
                        public PlayerGrowth,
                        public GiftBoxes {
public:
    PlayerViewModel() : GiftBoxes(stageData) {}
    void Initialize();
    // Some ability that has a level can be raised for the gold there is.
    bool CheckEnablePlayerGrowthUp() const;

    // Price and goods change in one call. False, and nothing changes, if the player cannot pay.
    bool BuyGrowth(const MasterData::PlayerGrowthTable& growth, int levels);
    bool BuyRevives();
    int OpenGiftBox(MasterData::CurrencyType currencyType);  // returns how much was in it

    bool IsUnlockedAds = false, IsPurchasePackage = false;
    System::PlayerBundle GetBundle() const;
    void SetBundle(const System::PlayerBundle& bundle);
};
}  // namespace Brisel::ViewModel
