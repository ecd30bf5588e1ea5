// A registered template and its copies. Active copies are in the order in which they were spawned. Of the
// parked copies, the last one is reused first.
#pragma once
#include <boost/intrusive/list.hpp>
#include <string>
#include <vector>
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
// The pool's record of one copy. The engine calls OnOwnerGone if the copy is destroyed without Despawn.
class PooledCopy : public Engine::Activity {
public:
    PooledCopy(Engine::SceneObject& copy, class PrefabDesc& owner, class PrefabSystem& pools)
        : object(copy), desc(owner), system(pools) {}
    void OnOwnerGone() override;

    Engine::SceneObject& object;
    PrefabDesc& desc;
    PrefabSystem& system;
    bool isParked = false;
    boost::intrusive::list_member_hook<boost::intrusive::link_mode<boost::intrusive::auto_unlink>>
        inActiveItems;
};

class PrefabDesc {
public:
    PrefabDesc(std::string prefabName, std::string path, int limitAmount = 0)
        : PrefabName(std::move(prefabName)), Path(std::move(path)), LimitAmount(limitAmount) {}
    // Copies the description only: not the loaded template, and no copies of it.
    PrefabDesc(const PrefabDesc& other) : PrefabDesc(other.PrefabName, other.Path, other.LimitAmount) {}
    std::string GetFullPath() const { return Path + "/" + PrefabName; }

    std::string PrefabName;
    std::string Path;                             // the folder of the template
    int LimitAmount;                              // has no effect: pools have no limit
    std::unique_ptr<Engine::SceneObject> Prefab;  // null if there is no such template

    std::vector<Engine::SceneObject*> ActiveItems() const;
    std::vector<Engine::SceneObject*> InactiveItems() const;  // the last one is reused first

private:
    friend class PooledCopy;
    friend class PrefabSystem;
    using ActiveList =
        boost::intrusive::list<PooledCopy,
                               boost::intrusive::member_hook<PooledCopy, decltype(PooledCopy::inActiveItems),
                                                             &PooledCopy::inActiveItems>,
                               boost::intrusive::constant_time_size<false>>;
    ActiveList _active;
    std::vector<PooledCopy*> _parked;
};
}  // namespace VelmorGames::Utility
