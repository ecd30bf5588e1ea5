// Whatever a template, a figure or the code names must exist: components, fields, objects, pictures, clips,
// sounds, and texts in every language.
#pragma once
#include "tools/check-resources-rules/Report.h"

namespace Check {
void CheckTemplates(Report& report);
void CheckSounds(Report& report);
// The place of each floor stands in the field.
void CheckPlaces(Report& report);
// The template of a monster has the parts that its row asks for. Tables and templates are sound by themselves.
void CheckMonsterParts(Report& report);
}  // namespace Check
