#include "packages/utility/storage/BundleSystem.h"

namespace VelmorGames::Utility {
Engine::Result<> BundleSystem::Load() {
    for (const Registration& registration : Registrations()) {
        auto read = registration.readFile(registration.fileName, FileType::Json);
        if (!read) return Engine::Failure{read.Why()};
        const Record record = *read ? *read : registration.make();
        record->Initialize();
        Keep(registration, record);
    }
    return {};
}
}  // namespace VelmorGames::Utility
