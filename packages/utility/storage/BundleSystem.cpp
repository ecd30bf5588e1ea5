/*
 * Loads each registered record from its file, or creates it with defaults, then initialises it and
 * adds it to the registry.
 */
#include "packages/utility/storage/BundleSystem.h"

namespace VelmorGames::Utility {
Engine::Result<> BundleSystem::Load() {
    for (const Registration& registration : Registrations()) {
        const auto loaded = LoadBundle(registration);
        if (!loaded) return Engine::Failure{loaded.Why()};
        AddLoaded(registration, *loaded);
    }
    return {};
}

Engine::Result<BundleSystem::Record> BundleSystem::LoadBundle(const Registration& registration) const {
    const auto read = Read(registration);
    if (!read) return read;
    // Read can succeed with a null record, which means no file: the defaults are then created.
    const Record record = *read ? *read : registration.make();
    record->Initialize();
    return record;
}
}  // namespace VelmorGames::Utility
