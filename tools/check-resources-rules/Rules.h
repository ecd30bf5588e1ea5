// Everything that the game takes for granted about its rule tables. One bad cell could stop it on its first
// screen, or a run on floor 23, so all of this is tried on the shipped tables before anybody gets them.
#pragma once
#include "tools/check-resources-rules/Report.h"

namespace Check {
// Loads the tables into the current application and tries all rules.
void CheckTables(Report& report);

void CheckEquipment(Report& report);  // heroes, equipment, relics, merging
void CheckAbilities(Report& report);  // special abilities, families, places of the weapons
void CheckGrowth(Report& report);     // stats and what they cost
void CheckStages(Report& report);     // floors, monsters, drops
void CheckShop(Report& report);       // offers, attendance pass, gifts
void CheckTutorial(Report& report);

// Terms that tables and explanations name exist in every language, with the same values to fill in. Each has a note for
// translators, and no text is longer than that allows.
void CheckTexts(Report& report);

// Templates, clips, slots and scene objects that tables name exist in the resources; pictures have a drawing.
// Reads the sources below the current folder.
void CheckNames(Report& report);

// Nobody reads the totals of some stats, so a thing that raises one does nothing.
bool HasTotal(MasterData::AbilityType ability);
}  // namespace Check
