// Checks what the game expects of its rule tables and texts. One wrong cell could stop the game on its first
// screen or on floor 23, so every build checks the shipped tables. Columns that tools/masterdata calculates
// need no rule here.
#pragma once
#include "tools/check-resources-rules/Report.h"

namespace Check {
// Loads the tables into the current application and checks all rules.
void CheckTables(Report& report);

void CheckEquipment(Report& report);  // heroes, equipment, relics, merging
void CheckAbilities(Report& report);  // special abilities, weapon families
void CheckGrowth(Report& report);     // stats and their prices
void CheckStages(Report& report);     // floors, monsters, drops
void CheckShop(Report& report);       // offers, attendance pass, gift boxes
void CheckTutorial(Report& report);

// Checks that every term used by tables and explanations exists in each language, with the same placeholders.
// Each term needs a note for translators, and its texts must respect the note's maximum length.
void CheckTexts(Report& report);

// Checks that templates, clips, slots and scene objects named by tables exist, and that pictures have a
// drawing. Reads the sources below the current folder.
void CheckNames(Report& report);

// Returns false for stats whose total the game never uses: equipment that increases them has no effect.
bool HasTotal(MasterData::AbilityType ability);
}  // namespace Check
