#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

namespace Brisel::ViewModel {
// The rewarded ads that open one shop box: how many are left today, and when the next one can be watched.
// Saved in a list.
struct ShopAdCoolDownTimeModelData {
    std::string key;  // name of the row's ShopId
    int remainAmount = 0;
    int maxAmount = 0;
    int adCoolDownTime = 0;                  // seconds
    std::int64_t adCoolDownEndFileTime = 0;  // 0: no cool-down is running

    void SetRemainAmount(int amount) { remainAmount = amount; }  // unused in Brisel
    void SubRemainAmount() { --remainAmount; }
    void SetMaxAdAmount(int amount) { maxAmount = amount; }
    BOOST_DESCRIBE_CLASS(ShopAdCoolDownTimeModelData, (),
                         (key, remainAmount, maxAmount, adCoolDownTime, adCoolDownEndFileTime), (), ())
};
}  // namespace Brisel::ViewModel
