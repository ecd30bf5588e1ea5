// The game's local records as plain JSON files:
//
//     auto& bundles = BundleSystem::Instance();
//     bundles.Register<PlayerBundle>("player.json");
//     bundles.Load();
#pragma once
#include "packages/utility/Singleton.h"
#include "packages/utility/storage/BundleRegistry.h"

namespace VelmorGames::Utility {
class IBundle {
public:
    virtual ~IBundle() = default;
    virtual void Initialize() = 0;  // called once after the record has been loaded or created
};

class BundleSystem : public Singleton<BundleSystem>, public BundleRegistry<IBundle> {
public:
    // Loads all registered records. A record without a file gets its defaults. Stops at a damaged file and
    // returns a failure that names it.
    [[nodiscard]] Engine::Result<> Load();

    // ---- unused in Brisel
    // Loads one record, registered or not. The caller owns it.
    template <class T>
    [[nodiscard]] Engine::Result<std::shared_ptr<T>> LoadBundle(const std::string& fileName) const {
        const auto loaded = LoadBundle(RegistrationOf<T>(fileName));
        if (!loaded) return Engine::Failure{loaded.Why()};
        return std::static_pointer_cast<T>(*loaded);
    }

private:
    Engine::Result<Record> LoadBundle(const Registration& registration) const;
};
}  // namespace VelmorGames::Utility
