// Local records with versions, in a file form of choice.
// For games to come: Brisel uses BundleSystem.
#pragma once
#include "packages/utility/storage/BundleRegistry.h"
#include "packages/utility/storage/VersionedBundle.h"

namespace VelmorGames::Utility {
class ManagedBundleSystem : public BundleRegistry<VersionedBundle> {
public:
    static ManagedBundleSystem& Default();
    FileType GetFileType() const { return _fileType; }
    void SetFileType(FileType fileType) { _fileType = fileType; }

    // Whether every record came from its file. One written by an older version than resetVersion starts
    // fresh.
    [[nodiscard]] Engine::Result<bool> Load(std::optional<int> resetVersion = {});
    // One record, registered or not, which the caller keeps.
    template <class T>
    struct Loaded {
        std::shared_ptr<T> record;
        bool isFromFile;
    };
    template <class T>
    [[nodiscard]] Engine::Result<Loaded<T>> LoadBundle(const std::string& fileName,
                                                       std::optional<int> resetVersion = {}) const {
        const auto loaded = LoadBundle(RegistrationOf<T>(fileName), resetVersion);
        if (!loaded) return Engine::Failure{loaded.Why()};
        return Loaded<T>{std::static_pointer_cast<T>(loaded->record), loaded->isFromFile};
    }
    // Takes over files of the old, plain form, which are called after the record with ".json" behind.
    [[nodiscard]] Engine::Result<> ConvertFileTypeFromJson();

private:
    Engine::Result<Loaded<VersionedBundle>> LoadBundle(const Registration& registration,
                                                       std::optional<int> resetVersion) const;
};
}  // namespace VelmorGames::Utility
