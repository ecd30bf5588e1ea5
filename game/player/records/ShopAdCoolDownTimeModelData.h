#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

namespace Brisel::ViewModel {
// The rewarded ads that open one shop box: how many today,
// and when the next one may be watched. Saved in a list.
struct ShopAdCoolDownTimeModelData {
    std::string key;  // name of the row's ShopId
    int remainAmount = 0;
    int maxAmount = 0;
    int adCoolDownTime = 0;                  // seconds
    std::int64_t adCoolDownEndFileTime = 0;  // 0 while no cool-down runs

    void SetRemainAmount(int amount) { remainAmount = amount; }
    void SubRemainAmount() { --remainAmount; }
    void SetMaxAdAmount(int amount) { maxAmount = amount; }
    BOOST_DESCRIBE_CLASS(ShopAdCoolDownTimeModelData, (),
                         (key, remainAmount, maxAmount, adCoolDownTime, adCoolDownEndFileTime), (), ())
};
}  // namespace Brisel::ViewModel
