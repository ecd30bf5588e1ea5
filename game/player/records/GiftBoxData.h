#pragma once
#include <algorithm>
#include <boost/describe.hpp>
#include "engine/base/DateTime.h"
#include "game/services/TimeHelper.h"
#include "game/tables/Enums.h"

namespace Brisel::ViewModel {
// The gift box of one currency, which appears during idle play. Saved in a list.
struct GiftBoxData {
    explicit GiftBoxData(MasterData::CurrencyType type = MasterData::CurrencyType::None)
        : giftCurrencyType(type), nextActiveDateTime(Helper::TimeHelper::GetServerTimeUtc()) {}

    MasterData::CurrencyType giftCurrencyType;
    Engine::DateTime nextActiveDateTime;  // when it can be opened again
    int remainAmount = 0;                 // openings left today
    int maxAmount = 0;                    // openings a day

    void SetUseRemainAmount() { remainAmount = std::max(0, remainAmount - 1); }

    // ---- unused in Brisel
    void SetRemainAmount(int amount) { remainAmount = amount; }
    void SetMaxAmount(int amount) { maxAmount = amount; }

    BOOST_DESCRIBE_CLASS(GiftBoxData, (), (giftCurrencyType, nextActiveDateTime, remainAmount, maxAmount), (),
                         ())
};
}  // namespace Brisel::ViewModel
