// Local records with versions, in a file form of choice.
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
    // Takes over files of the old, plain form, which are called after the record with ".json" behind.
    [[nodiscard]] Engine::Result<> ConvertFileTypeFromJson();

private:
    struct Loaded {
        Record record;
        bool isFromFile;
    };
    Engine::Result<Loaded> LoadBundle(const Registration& registration,
                                      std::optional<int> resetVersion) const;
};
}  // namespace VelmorGames::Utility
