#pragma once

namespace VelmorGames::Utility {
class PrefabSystem;
}

namespace Brisel {
// Gives every template that fights spawn often a pool, in the category from which they spawn it. What is not
// named here (the hero, his weapons, what comes once a stage) is copied anew each time.
void RegisterBattleTemplates(VelmorGames::Utility::PrefabSystem& prefabSystem);
}  // namespace Brisel
