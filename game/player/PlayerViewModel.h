// The saved state of the player, except equipment and shop. All screens share one instance; each base class
// is a part of it. It is reset at each start and soft restart, and then loaded from the sections of the save.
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
    // Returns whether the player can pay for the next level of a stat. Only stats with a saved level count.
    bool CheckEnablePlayerGrowthUp() const;

    // Each purchase takes the price and grants the goods in one call. Returns false and changes nothing if
    // the player cannot pay.
    bool BuyGrowth(const MasterData::PlayerGrowthTable& growth, int levels);
    bool BuyRevives();
    void PayNameChange(bool isFree);
    int OpenGiftBox(MasterData::CurrencyType currencyType);  // returns the amount received

    // ---- unused in Brisel
    bool IsUnlockedAds = false, IsPurchasePackage = false;
    System::PlayerBundle GetBundle() const;
    void SetBundle(const System::PlayerBundle& bundle);
};
}  // namespace Brisel::ViewModel
