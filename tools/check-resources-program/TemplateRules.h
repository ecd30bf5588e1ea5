// Checks that everything named by templates, figures or the code exists: components, fields, objects,
// pictures, clips, sounds, and texts in every language.
#pragma once
#include "tools/check-resources-rules/Report.h"

namespace Check {
void CheckTemplates(Report& report);
void CheckSounds(Report& report);
// Checks that the field has the background of each floor.
void CheckPlaces(Report& report);
// Checks that the template of each monster has the parts that its row needs. Requires valid tables and
// templates.
void CheckMonsterParts(Report& report);
}  // namespace Check
