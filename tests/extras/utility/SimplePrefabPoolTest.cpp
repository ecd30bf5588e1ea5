/*
 * Checks that a pool numbers its copies from 1 and takes them back inactive under its home object.
 */
#include <gmock/gmock.h>
#include "extras/utility/SimplePrefabPool.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Utility;
using testing::ElementsAre;

TEST(SimplePrefabPool, NumbersItsCopies) {
    Play play;
    SceneObject& home = play.Make("<Object name='Home'/>");
    SimplePrefabPool pool(home, play.Make("<Object name='Icon'/>"), 2);
    pool.IsSmartName = true;
    std::vector<std::string> names;
    for (int i = 0; i < 3; ++i) names.push_back(pool.Spawn(play.app.scenes.Current().root).Name());
    EXPECT_THAT(names, ElementsAre("Item 1", "Item 2", "Item 3"));
    pool.ForceDespawnAll();
    // The copies were spawned under the scene root, so finding all three here shows that
    // despawning moves them back.
    EXPECT_EQ(home.Children().size(), 3u);
    EXPECT_FALSE(home.Children()[0]->IsActive());
}
