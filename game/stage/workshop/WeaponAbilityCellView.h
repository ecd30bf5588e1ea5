// List cells on the card of an offered weapon, one class for each kind of line.
#pragma once
#include <vector>
#include "engine/ui/controls/ListView.h"

namespace Brisel {
class WeaponAbilityCommonInfo;
struct WeaponAbilityCellData;

// The single-item SetData has an empty body here, and each subclass overrides it to fill its own
// kind of line. Code that holds cells through this base type therefore reaches the right version
// by virtual call.
class WeaponAbilityBaseCellView : public Engine::CellView {
public:
    using Data = WeaponAbilityCellData;
    virtual void SetData(const std::vector<const Data*>&) {}  // unused in Brisel
    virtual void SetData(const Data&, int) {}                 // unused in Brisel
    virtual void SetData(const Data&) {}
    virtual void UpdateAbilityValue() {}  // unused in Brisel

protected:
    // Protected, so that subclasses can reach the line they fill. It is described once here, and
    // they list no members of their own.
    Engine::Ref<WeaponAbilityCommonInfo> abilityInfo;

private:
    BOOST_DESCRIBE_CLASS(WeaponAbilityBaseCellView, (Engine::CellView), (), (abilityInfo), ())
};

class WeaponAbilityAtkCellView : public WeaponAbilityBaseCellView {
public:
    using WeaponAbilityBaseCellView::SetData;
    // Overriding one overload hides the others from callers of this class; the using-declaration
    // above keeps them visible.
    void SetData(const Data& data) override;
    BOOST_DESCRIBE_CLASS(WeaponAbilityAtkCellView, (WeaponAbilityBaseCellView), (), (), ())
};

class WeaponAbilityNormalCellView : public WeaponAbilityBaseCellView {
public:
    using WeaponAbilityBaseCellView::SetData;
    void SetData(const Data& data) override;
    BOOST_DESCRIBE_CLASS(WeaponAbilityNormalCellView, (WeaponAbilityBaseCellView), (), (), ())
};

class WeaponAbilitySpecialCellView : public WeaponAbilityBaseCellView {
public:
    using WeaponAbilityBaseCellView::SetData;
    void SetData(const Data& data) override;
    BOOST_DESCRIBE_CLASS(WeaponAbilitySpecialCellView, (WeaponAbilityBaseCellView), (), (), ())
};
}  // namespace Brisel
