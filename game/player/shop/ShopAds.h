// The rewarded ads that open shop boxes, and their daily refill.
#pragma once
#include <string>
#include <vector>
#include "engine/base/DateTime.h"
#include "game/player/records/ShopAdCoolDownTimeModelData.h"

namespace Brisel::ViewModel {
class PlayerViewModel;

class ShopAds {
public:
    std::vector<ShopAdCoolDownTimeModelData> adCoolDownTimeList;
    Engine::DateTime todayTimeStamp;  // of the last refill, server time

    void UseAd(const std::string& key);
    const ShopAdCoolDownTimeModelData* GetAdCoolDownTimeModelData(const std::string& key) const;
    int GetMaxAdAmount(const std::string& key) const;
    void SetMaxAdAmount(const std::string& key, int maxAmount);
    std::int64_t GetAdCoolDownEndTime(const std::string& key) const;
    void SetEndAdCoolDownTime(const std::string& key);  // ends the cool-down
    bool CheckShopBoxAdNoti() const;                    // an ad can be watched now
    void ResetShopAdAmount();
    void CheatResetAd() { ResetShopAdAmount(); }
    void SaveShopAdData() const;
    void LoadShopAdDataFromServer(const std::string& jsonData);

    // Call after sign-in, when the server time is known. Sets the first day of a new player; a save replaces
    // it.
    void SetDefaultDay();
    void CheckTodayTimeStamp(PlayerViewModel& player);  // refills the ads and the gift boxes on a new UTC day
    void SaveTodayTimeStamp() const;
    void LoadTodayTimeStampFromServer(const std::string& jsonData);

    // ---- unused in Brisel
    bool CheckEndAdCoolDownTime(const std::string& key) const;  // no cool-down is running
    bool CheckRemainShopBoxAdRemainCount() const;

protected:
    void InitializeAds();

private:
    void AddMissingRecords();
    ShopAdCoolDownTimeModelData* Find(const std::string& key);
};
}  // namespace Brisel::ViewModel
