// Gift boxes that appear during idle play: when each can be opened, how often a day, and what it contains.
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
    // Call after sign-in, when the server time is known. Sets the start for a new player; a save replaces it.
    void SetDefaultGiftBoxTimes();
    void SaveGiftBoxData() const;
    void LoadGiftBoxDataFromServer(const std::string& jsonData);
    bool CheckActiveGiftBox(MasterData::CurrencyType currencyType) const;  // ignores the daily limit
    void SetOpenGiftBox(MasterData::CurrencyType currencyType);            // starts the cool-down
    std::pair<int, int> GetGiftBoxAmount(MasterData::CurrencyType currencyType) const;  // left, allowed a day
    // Random: each call returns another amount.
    int GetGifBoxCurrencyAmount(MasterData::CurrencyType currencyType) const;
    void ResetGiftBoxRemainAmount();  // call on a new day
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
