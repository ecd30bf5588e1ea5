// A local record with the version of the game that saved it. Describe it with VersionedBundle as its base, so
// that SaveVersion is saved, too.
#pragma once
#include <boost/describe.hpp>

namespace VelmorGames::Utility {
class VersionedBundle {
public:
    virtual ~VersionedBundle() = default;
    int SaveVersion = 0;

    virtual int CurrentVersion() const = 0;
    virtual void Initialize() = 0;
    virtual void Migration() = 0;  // migrates a record of an older version

    void Migrations() {
        if (SaveVersion < CurrentVersion()) Migration();
        SaveVersion = CurrentVersion();
    }

    BOOST_DESCRIBE_CLASS(VersionedBundle, (), (SaveVersion), (), ())
};
}  // namespace VelmorGames::Utility
