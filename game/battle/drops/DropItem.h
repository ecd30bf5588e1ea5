/*
 * The drop item that takes its skin, animation and drawing order from its table row.
 */
#pragma once
#include "game/battle/drops/BaseDropItem.h"

namespace Brisel {
class DropItem : public BaseDropItem {
public:
    void Init(const MasterData::DropItemTable& dropItemTable) override;

private:
    BOOST_DESCRIBE_CLASS(DropItem, (BaseDropItem), (), (), ())
};
}  // namespace Brisel
