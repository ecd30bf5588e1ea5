#pragma once

namespace VelmorGames::Utility {
class PrefabSystem;
}

namespace Brisel {
// Creates an object pool for each template that a battle spawns often, in the category from which it is
// spawned. All others (hero, weapons, anything spawned once a floor) are instantiated each time.
void RegisterBattleTemplates(VelmorGames::Utility::PrefabSystem& prefabSystem);
}  // namespace Brisel
