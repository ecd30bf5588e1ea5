#pragma once

namespace Brisel::ViewModel {
// Read access to a single currency.
class IPlayerCurrency {
public:
    virtual ~IPlayerCurrency() = default;
    virtual int GetCurrencyAmount() const = 0;
    virtual bool EnoughCurrencyAmount(int amount) const = 0;
};
}  // namespace Brisel::ViewModel
