// The game's local records as plain JSON files:
//
//     auto& bundles = BundleSystem::Instance();
//     bundles.Register<PlayerBundle>("player.json");
//     bundles.Load();
//     bundles.GetBundle<PlayerBundle>()->IsUnlockedAds …
#pragma once
#include "packages/utility/Singleton.h"
#include "packages/utility/storage/BundleRegistry.h"

namespace VelmorGames::Utility {
class IBundle {
public:
    virtual ~IBundle() = default;
    virtual void Initialize() = 0;  // called once, when the record has been loaded or made
};

class BundleSystem : public Singleton<BundleSystem>, public BundleRegistry<IBundle> {
public:
    // All registered records; one without a file starts fresh. A damaged file ends it with a failure that
    // names the file: the records before it are loaded, the others are not.
    [[nodiscard]] Engine::Result<> Load();
    // One record, registered or not, which the caller keeps.
    template <class T>
    [[nodiscard]] static Engine::Result<std::shared_ptr<T>> LoadBundle(const std::string& fileName) {
        const auto loaded = LoadBundle(RegistrationOf<T>(fileName));
        if (!loaded) return Engine::Failure{loaded.Why()};
        return std::static_pointer_cast<T>(*loaded);
    }

private:
    static Engine::Result<Record> LoadBundle(const Registration& registration);
};
}  // namespace VelmorGames::Utility
