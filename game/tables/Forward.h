// Rows of the rule tables, for headers that only refer to them.
#pragma once

namespace MasterData {
struct AttendancePass;
struct HeroEquipmentTable;
struct Shop;
struct TutorialTable;
}  // namespace MasterData
