// Local records with versions, in a selectable file format.
// Brisel uses BundleSystem instead.
#pragma once
#include "extras/utility/storage/EasyFile.h"
#include "extras/utility/storage/VersionedBundle.h"
#include "packages/utility/storage/BundleRegistry.h"

namespace VelmorGames::Utility {
class ManagedBundleSystem : public BundleRegistry<VersionedBundle> {
public:
    static ManagedBundleSystem& Default();
    FileType GetFileType() const { return _fileType; }
    void SetFileType(FileType fileType) { _fileType = fileType; }

    // Returns true if all records were loaded from files. Records that are older than resetVersion are reset.
    [[nodiscard]] Engine::Result<bool> Load(std::optional<int> resetVersion = {});
    // Loads one record, registered or not. The caller owns it.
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
    // Converts old plain files, named like the record with ".json" appended.
    [[nodiscard]] Engine::Result<> ConvertFileTypeFromJson();

private:
    Engine::Result<std::string> ReadText(const std::string& fileName) const override {
        return EasyFile::LoadText(fileName, _fileType);
    }
    Engine::Result<> SaveText(const std::string& fileName, const std::string& text) const override {
        return EasyFile::SaveText(fileName, text, _fileType);
    }
    Engine::Result<Loaded<VersionedBundle>> LoadBundle(const Registration& registration,
                                                       std::optional<int> resetVersion) const;

    FileType _fileType = FileType::Json;
};
}  // namespace VelmorGames::Utility
