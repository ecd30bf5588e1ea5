/*
 * Tests the two kinds of singletons and the object pool. Singletons belong to the running
 * application, here a Play, so each test starts without instances from the one before. Components
 * additionally live in the scene tree, where destruction takes effect only after a frame has run.
 */
#include <gmock/gmock.h>
#include "packages/utility/ComponentSingleton.h"
#include "packages/utility/ObjectPool.h"
#include "packages/utility/Singleton.h"
#include "tests/Play.h"
using namespace Engine;
using namespace VelmorGames::Utility;
using testing::ElementsAre;

namespace {
struct Counter : Singleton<Counter> {
    int value = 0;
};
class Conductor : public ComponentSingleton<Conductor> {
    BOOST_DESCRIBE_CLASS(Conductor, (ComponentSingleton<Conductor>), (), (), ())
};
ENGINE_COMPONENT(Conductor)
}  // namespace

TEST(Singletons, LiveAsLongAsTheirApplication) {
    for (int run = 0; run < 2; ++run) {
        Play play;
        // The first run leaves 1 behind, so 0 in the second run proves that a new Play brings a
        // new counter.
        EXPECT_EQ(Counter::Instance().value++, 0);
        EXPECT_EQ(&Counter::Instance(), &Counter::Instance());
    }
}

TEST(Singletons, OfComponentsAreCreatedOnceAndSurviveSceneChanges) {
    Play play;
    EXPECT_TRUE(Conductor::IsDestroyed());
    Conductor& held = Conductor::Instance();
    EXPECT_EQ(held.Owner().Name(), "Conductor");
    EXPECT_EQ(held.Owner().Parent(), &play.app.scenes.Persistent());
    // With an instance already held, the newcomer's whole object is destroyed, not the older one.
    Ref<SceneObject> second = &play.Make("<Object name='Second'><Conductor/></Object>");
    play.Frames(1);
    EXPECT_FALSE(second);
    EXPECT_EQ(&Conductor::Instance(), &held);
    held.Owner().Destroy();
    play.Frames(1);
    EXPECT_FALSE(Conductor::HasInstance());
    // Asking again after the destruction creates a new instance.
    EXPECT_NE(Conductor::Instance().Owner().Name(), "");
}

TEST(Singletons, AreReplacedByNewestIfNotPersistent) {
    Play play;
    // Without persistence the rule is reversed: the newest takes over and stays in its scene.
    play.Make("<Object><Conductor _isPersistant='false'/></Object>");
    SceneObject& second = play.Make("<Object><Conductor _isPersistant='false'/></Object>");
    EXPECT_EQ(&Conductor::Instance().Owner(), &second);
    EXPECT_NE(second.Parent(), &play.app.scenes.Persistent());
}

TEST(ObjectPool, ReusesObjectThatWasReleasedLast) {
    Play play;
    int got = 0;
    // Called for each Get, for new and reused objects alike: two new ones and one reused give 3.
    ObjectPool<int> pool([&](int&) { ++got; });
    int &a = pool.Get(), &b = pool.Get();
    pool.Release(a);
    // The second release is reported and ignored; otherwise the pool would count two free objects
    // and could hand out the same one twice.
    pool.Release(a);
    EXPECT_THAT(play.Errors(),
                ElementsAre("Internal error. Trying to destroy object that is already released to pool."));
    EXPECT_EQ(pool.CountInActive(), 1);
    EXPECT_EQ(pool.CountActive(), 1);
    pool.Release(b);
    EXPECT_EQ(&pool.Get(), &b);
    EXPECT_EQ(pool.CountAll(), 2);
    EXPECT_EQ(got, 3);
}
