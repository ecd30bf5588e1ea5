// The start and aim points of an attack with several bullets.
#pragma once
#include <boost/container/small_vector.hpp>
#include "engine/base/Math.h"
#include "engine/core/Component.h"

namespace Brisel {
class BaseWeaponProjectileMulti : public Engine::Component {
public:
    struct Burst {
        int bulletAmount = 0;
        float fireDelayTime = 0;  // seconds after each shot
        float firePosGap = 0;     // distance between the two rows of barrels
    };
    using Transforms = std::vector<Engine::Ref<Engine::SceneObject>>;
    using ActiveTransforms = boost::container::small_vector<Engine::Ref<Engine::SceneObject>, 9>;

    virtual void SetBulletAmount(int bulletAmount) { (void)bulletAmount; }
    virtual void Init(Engine::Vector3 firePos) { (void)firePos; }  // the muzzle, in local coordinates
    virtual void Init();                                           // deactivates all points
    void SetActiveFireCount(int count) { SetActiveCount(tempFireTransforms, count); }
    void SetActiveTargetCount(int count) { SetActiveCount(tempTargetTransforms, count); }
    ActiveTransforms GetFireTransforms() const { return FindActive(tempFireTransforms); }
    ActiveTransforms GetTargetTransforms() const { return FindActive(tempTargetTransforms); }
    void SetProjectilePropertyForMachine(Burst burst) { _burst = burst; }
    Burst GetProjectilePropertyForMachine() const { return _burst; }

protected:
    static void SetActiveCount(const Transforms& points, int count);
    static ActiveTransforms FindActive(const Transforms& points);

    Transforms tempFireTransforms, tempTargetTransforms;
    Burst _burst;

    BOOST_DESCRIBE_CLASS(BaseWeaponProjectileMulti, (Engine::Component), (),
                         (tempFireTransforms, tempTargetTransforms), ())
};
}  // namespace Brisel
