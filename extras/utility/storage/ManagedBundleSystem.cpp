/*
 * Loads the registered records and brings them to the current version. Load passes each
 * registration to LoadBundle, which reads its file or makes a new record, and then adds the result
 * to the registry. ConvertFileTypeFromJson moves old plain files to the selected format, so the
 * file type must be set before either is called.
 */
#include "extras/utility/storage/ManagedBundleSystem.h"

#include "engine/core/Application.h"

namespace VelmorGames::Utility {
ManagedBundleSystem& ManagedBundleSystem::Default() { return Engine::App().Get<ManagedBundleSystem>(); }

Engine::Result<bool> ManagedBundleSystem::Load(std::optional<int> resetVersion) {
    bool allFromFile = true;
    for (const Registration& registration : Registrations()) {
        const auto loaded = LoadBundle(registration, resetVersion);
        // The first failure ends the loading, and records added before it stay added.
        if (!loaded) return Engine::Failure{loaded.Why()};
        AddLoaded(registration, loaded->record);
        allFromFile = allFromFile && loaded->isFromFile;
    }
    return allFromFile;
}

auto ManagedBundleSystem::LoadBundle(const Registration& registration, std::optional<int> resetVersion) const
    -> Engine::Result<Loaded<VersionedBundle>> {
    const auto read = Read(registration);
    if (!read) return Engine::Failure{read.Why()};
    // With resetVersion 4, a file of version 3 is replaced by a new record and one of version 4 is
    // kept.
    const bool isFromFile = *read && (!resetVersion || (*read)->SaveVersion >= *resetVersion);
    const Record record = isFromFile ? *read : registration.make();
    // Migrations come first, so that Initialize sees data in the current form. New records pass
    // through both steps, too.
    record->Migrations();
    record->Initialize();
    return Loaded<VersionedBundle>{record, isFromFile};
}

Engine::Result<> ManagedBundleSystem::ConvertFileTypeFromJson() {
    for (const Registration& registration : Registrations()) {
        const std::string old = registration.fileName + ".json";
        const auto text = EasyFile::LoadText(old, FileType::Json);
        if (!text) return Engine::Failure{text.Why()};
        if (text->empty()) continue;
        const Record record = registration.make();
        const Engine::Result<> read = registration.fromJson(*text, *record);
        if (!read) return Engine::Failure{old + ": " + read.Why()};
        Engine::Result<> saved = SaveText(registration.fileName, registration.toJson(*record));
        if (!saved) return saved;
        // The old file goes only after the new one is saved. After a failure the conversion can be
        // run again, and it skips records whose old file is gone.
        EasyFile::Delete(old);
    }
    return {};
}
}  // namespace VelmorGames::Utility
