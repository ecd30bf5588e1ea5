#pragma once

namespace Brisel::ViewModel {
// One currency on its own, for whoever needs no more than that.
class IPlayerCurrency {
public:
    virtual ~IPlayerCurrency() = default;
    virtual int GetCurrencyAmount() const = 0;
    virtual bool EnoughCurrencyAmount(int amount) const = 0;
};
}  // namespace Brisel::ViewModel
