/*
 * Tracks for shop boxes with an ad button how many ads are left today and when the next one can be
 * watched. The records are built from the shop table, replaced by a loaded save and then completed
 * from the table again. UseAd spends an ad and starts the cool-down, and CheckTodayTimeStamp
 * refills the ads on a new day. End times are stored as file times of the server clock, where 0
 * means that no cool-down is set.
 */
#include "game/player/shop/ShopAds.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/SavedRecord.h"
#include "game/services/TimeHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/shop/Shop.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using Engine::DateTime;
using Helper::TimeHelper;
using MasterData::ShopBoxButtonType;

namespace {
constexpr auto CATEGORY = "ShopViewModel";
}

void ShopAds::InitializeAds() {
    // AddMissingRecords keeps the records it finds, so without this a second initialization would
    // carry over the counts of the previous player.
    adCoolDownTimeList.clear();
    AddMissingRecords();
    SetDefaultDay();
}

void ShopAds::SetDefaultDay() { todayTimeStamp = TimeHelper::GetServerTimeUtc(); }

void ShopAds::AddMissingRecords() {
    for (const MasterData::Shop* row : MasterData::Extension::TableExtension::GetShopTableList()) {
        // The first button alone decides whether a box gets a record.
        if (row->ShopBoxButtonTypes.empty() || row->ShopBoxButtonTypes[0] != ShopBoxButtonType::Ad) continue;
        const std::string key = boost::describe::enum_to_string(row->ShopId, "");
        // A known key keeps its saved counts, so this can run after a load. A new box starts full,
        // because its first ad amount is used both as the amount left and as the maximum.
        if (Find(key) || row->AdAmounts.empty()) continue;
        adCoolDownTimeList.push_back(
            {key, row->AdAmounts[0], row->AdAmounts[0], MasterData::Constants::SHOP_AD_COOL_DOWN_TIME});
    }
}

// The pointer leads into the vector: do not keep it while records are added or the list is
// replaced.
ShopAdCoolDownTimeModelData* ShopAds::Find(const std::string& key) {
    for (auto& record : adCoolDownTimeList)
        if (record.key == key) return &record;
    return nullptr;
}

const ShopAdCoolDownTimeModelData* ShopAds::GetAdCoolDownTimeModelData(const std::string& key) const {
    // Find changes nothing itself, so the cast only saves a second version of the search.
    return const_cast<ShopAds*>(this)->Find(key);
}

// After the last ad of the day, the cool-down ends at midnight UTC, when the ads are refilled.
void ShopAds::UseAd(const std::string& key) {
    ShopAdCoolDownTimeModelData* record = Find(key);
    if (!record) {
        Log::Verbose(CATEGORY, "SubAdRemainAmount key: {0} 가 없음.", key);
        return;
    }
    record->SubRemainAmount();
    const DateTime now = TimeHelper::GetServerTimeUtc();
    if (record->remainAmount > 0)
        record->adCoolDownEndFileTime = now.AddSeconds(record->adCoolDownTime).ToFileTime();
    // Date() cuts the time to 00:00 of the same day. At 15:00 UTC the end is therefore nine hours
    // away.
    if (record->remainAmount == 0) record->adCoolDownEndFileTime = now.Date().AddDays(1).ToFileTime();
    SaveShopAdData();
}

int ShopAds::GetMaxAdAmount(const std::string& key) const {
    const auto* record = GetAdCoolDownTimeModelData(key);
    return record ? record->maxAmount : 0;
}

void ShopAds::SetMaxAdAmount(const std::string& key, int maxAmount) {
    if (auto* record = Find(key)) record->SetMaxAdAmount(maxAmount);
}

std::int64_t ShopAds::GetAdCoolDownEndTime(const std::string& key) const {
    const auto* record = GetAdCoolDownTimeModelData(key);
    // 0 stands for an unknown key as well as for no cool-down. GetAdCoolDownTimeModelData tells
    // them apart, as it returns null for an unknown key.
    return record ? record->adCoolDownEndFileTime : 0;
}

bool ShopAds::CheckEndAdCoolDownTime(const std::string& key) const {
    const auto* record = GetAdCoolDownTimeModelData(key);
    return record && record->adCoolDownEndFileTime == 0;
}

void ShopAds::SetEndAdCoolDownTime(const std::string& key) {
    auto* record = Find(key);
    if (!record) return;
    record->adCoolDownEndFileTime = 0;
    SaveShopAdData();
}

bool ShopAds::CheckRemainShopBoxAdRemainCount() const {
    return std::any_of(adCoolDownTimeList.begin(), adCoolDownTimeList.end(),
                       [](const auto& record) { return record.remainAmount >= 1; });
}

bool ShopAds::CheckShopBoxAdNoti() const {
    const DateTime now = TimeHelper::GetServerTimeUtc();
    return std::any_of(adCoolDownTimeList.begin(), adCoolDownTimeList.end(), [&](const auto& record) {
        // An end time of 0 lies far in the past, so the difference is negative and the record
        // passes. An end 0.4 seconds ahead already counts as over, one 5 seconds ahead does not.
        const double seconds = (DateTime::FromFileTime(record.adCoolDownEndFileTime) - now).TotalSeconds();
        return record.remainAmount > 0 && seconds < 1;
    });
}

void ShopAds::ResetShopAdAmount() {
    for (auto& record : adCoolDownTimeList) {
        record.remainAmount = record.maxAmount;
        // Otherwise ads refilled during the day, as by CheatResetAd, would still wait for the
        // midnight that UseAd has set.
        record.adCoolDownEndFileTime = 0;
    }
    SaveShopAdData();
}

void ShopAds::SaveShopAdData() const {
    SaveRecord(ServerStorageId::ShopAdData, adCoolDownTimeList, NO_PROGRESS);
}

void ShopAds::LoadShopAdDataFromServer(const std::string& jsonData) {
    LoadRecord(jsonData, adCoolDownTimeList);
    AddMissingRecords();  // boxes added by a later version of the game
}

void ShopAds::CheckTodayTimeStamp(PlayerViewModel& player) {
    const DateTime now = TimeHelper::GetServerTimeUtc(), last = todayTimeStamp;
    // Compares calendar days, not elapsed time: 23:59 to 00:01 is a new day, 00:01 to 23:59 is
    // not.
    if (last.Date() == now.Date()) return;
    if (last < now) {  // otherwise the clock was ahead, and the next refill is tomorrow
        ResetShopAdAmount();
        player.ResetGiftBoxRemainAmount();
    }
    // Also moves a stamp that was ahead. With a stamp of the 10th on the 5th, the next refill
    // comes on the 6th instead of the 11th.
    todayTimeStamp = now;
    SaveTodayTimeStamp();
}

void ShopAds::SaveTodayTimeStamp() const {
    SaveRecord(ServerStorageId::TodayTimeStampData, todayTimeStamp, NO_PROGRESS);
}

void ShopAds::LoadTodayTimeStampFromServer(const std::string& jsonData) {
    if (jsonData.empty()) Log::Verbose(CATEGORY, "LoadTodayTimeStampFromServer No Data");
    LoadRecord(jsonData, todayTimeStamp);
}
}  // namespace Brisel::ViewModel
