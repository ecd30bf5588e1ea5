// The gift boxes that come by during idle play: when each may be opened, how often a day, and what is in it.
#pragma once
#include <string>
#include <utility>
#include <vector>
#include "game/player/records/GiftBoxData.h"

namespace Brisel::ViewModel {
struct StageData;

class GiftBoxes {
public:
    std::vector<GiftBoxData> giftBoxDataList;

    explicit GiftBoxes(const StageData& stageData) : _stageData(stageData) {}
    void BeginGiftBoxes();  // the backend's clock is known: a new player's boxes can be opened from now on
    void SaveGiftBoxData() const;
    void LoadGiftBoxDataFromServer(const std::string& jsonData);
    bool CheckActiveGiftBox(MasterData::CurrencyType currencyType) const;  // also when none are left today
    void SetOpenGiftBox(MasterData::CurrencyType currencyType);
    std::pair<int, int> GetGiftBoxAmount(MasterData::CurrencyType currencyType) const;  // left, allowed
    // Drawn anew at each call.
    int GetGifBoxCurrencyAmount(MasterData::CurrencyType currencyType) const;
    void ResetGiftBoxRemainAmount();  // a new day
    void CheatResetGiftBox(bool isOnlyTimeReset);

protected:
    void InitializeGiftBoxes();

private:
    const GiftBoxData* Find(MasterData::CurrencyType currencyType) const;
    void AddMissingBoxes();
    void RefillAmounts();
    const StageData& _stageData;
};
}  // namespace Brisel::ViewModel
