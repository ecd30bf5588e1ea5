// Sees to it that the hero can fight: nobody enters the tower without a hero and a weapon.
#pragma once

namespace Brisel {
struct FirstOutfit {
    // The hero is the one that this device remembers, else the one he was elsewhere. Only who has no weapon at
    // all gets one; of those in his bag he wears the best.
    static void Complete();
    static void Wear(int weaponIndex);  // gets that weapon unless he has it, and takes it along
};
}  // namespace Brisel
