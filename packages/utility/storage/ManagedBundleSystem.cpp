/*
 * Loads registered records from files of the chosen type, replaces missing or outdated ones with
 * new records, and converts files from the old JSON form. Conversion changes files only, not
 * records already loaded, so it belongs before Load.
 */
#include "packages/utility/storage/ManagedBundleSystem.h"

#include "engine/core/Application.h"

namespace VelmorGames::Utility {
ManagedBundleSystem& ManagedBundleSystem::Default() { return Engine::App().Get<ManagedBundleSystem>(); }

Engine::Result<bool> ManagedBundleSystem::Load(std::optional<int> resetVersion) {
    bool allFromFile = true;
    for (const Registration& registration : Registrations()) {
        auto read = registration.readFile(registration.fileName, _fileType);
        if (!read) return Engine::Failure{read.Why()};
        Record record = *read;
        // With resetVersion 3, a record of version 2 is replaced and one of version 3 is kept.
        if (!record || (resetVersion && record->SaveVersion < *resetVersion)) {
            record = registration.make();
            allFromFile = false;
        }
        // Migrations runs before Initialize, for new records too.
        record->Migrations();
        record->Initialize();
        Keep(registration, record);
    }
    return allFromFile;
}

Engine::Result<> ManagedBundleSystem::ConvertFileTypeFromJson() {
    for (const Registration& registration : Registrations()) {
        const std::string old = registration.fileName + ".json";
        const auto read = registration.readFile(old, FileType::Json);
        if (!read) return Engine::Failure{read.Why()};
        if (!*read) continue;
        Engine::Result<> saved = registration.saveFile(registration.fileName, **read, _fileType);
        if (!saved) return saved;
        // The old file goes only after the new one is saved, so a failure loses nothing. A
        // repeated run skips converted records, as their old file is gone.
        EasyFile::Delete(old);
    }
    return {};
}
}  // namespace VelmorGames::Utility
