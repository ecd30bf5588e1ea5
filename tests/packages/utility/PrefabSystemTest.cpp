/*
 * Tests how PrefabSystem makes, parks, reuses and destroys copies of templates. The fixture writes
 * small templates to a folder, starts a Play on it and registers the category "Character"; "View"
 * and "Hero" stay unregistered. Copies of registered templates are parked below the system's own
 * object on Despawn and reused by Spawn, while others are destroyed. The component Cog writes each
 * life cycle step into a shared list, which the tests compare with the expected order. The last
 * test covers AssetLoadHelper, which loads whole folders.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"
#include "packages/utility/AssetLoadHelper.h"
#include "packages/utility/PrefabSystem.h"
#include "tests/engine/render/Art.h"
#include "tests/Play.h"
#include "tests/ResourceFiles.h"
using namespace Engine;
using namespace VelmorGames::Utility;
using testing::ElementsAre;

namespace {
// Shared by all Cogs, so the fixture empties it before each test.
std::vector<std::string> events;

// Adds its x position to the steps, which shows that a copy is already in its place when the step
// runs.
class Cog : public Component {
public:
    void OnCreate() override { AddEvent("create"); }
    void OnEnable() override { AddEvent("enable"); }
    void OnSpawned() override { AddEvent("spawned"); }
    void OnDespawned() override { AddEvent("despawned"); }
    void OnDisable() override { AddEvent("disable"); }
    void OnReturnToPool() override { events.push_back("park"); }

private:
    // The position is cut to a whole number, so 3.0 is written as "3".
    void AddEvent(const std::string& what) {
        events.push_back(what + " " + std::to_string(static_cast<int>(GetTransform().Position().x)));
    }
    BOOST_DESCRIBE_CLASS(Cog, (Component), (), (), ())
};
ENGINE_COMPONENT(Cog)

struct Prefabs : testing::Test {
    // The Cog sits in a child, so the steps have to reach objects below the root of a copy.
    ResourceFiles files{{"Character/Crab.xml", "<Object name='Crab'><Object><Cog/></Object></Object>"},
                        {"Character/Bolt.xml", "<Object name='Bolt'/>"},
                        {"View/TitlePage.xml", "<Object name='TitlePage' active='false'/>"},
                        {"Hero.xml", "<Object name='Hero'/>"}};
    // Must follow the files, whose folder it reads.
    Play play{files.folder};
    PrefabSystem& prefabs = play.Make("<Object name='Pools'><PrefabSystem/></Object>").Need<PrefabSystem>();

    Prefabs() {
        events.clear();
        // "Ghost" has no file. Loading it logs an error, so each test of this fixture starts with
        // one entry in Errors().
        prefabs.Load("Character", {{"Crab", "Character"}, {"Bolt", "Character"}, {"Ghost", "Character"}});
    }
    std::vector<std::string> Warnings() {
        return play.device.RecordedCalls(ScriptedDevice::RecordedCall::WARNING);
    }
    // Empties the list as well, so the next check sees only later steps.
    std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }
    PrefabDesc& Desc(const std::string& name) { return prefabs.GetPrefabDesc("Character", name); }
    // Gives the message of the exception, or an empty text if there was none, so a missing
    // exception fails the comparison.
    static std::string Failure(const std::function<void()>& call) {
        try {
            call();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    }
};
}  // namespace

TEST_F(Prefabs, SpawnAndDespawnInFixedOrderOfSteps) {
    SceneObject& parent = play.Make("<Object name='Field' position='5 0'/>");
    SceneObject& crab = prefabs.Spawn("Character", "Crab", &parent, Vector3(3, 0));
    // The position is set before the first step runs. It is 3 although the parent stands at 5.
    EXPECT_THAT(TakeEvents(), ElementsAre("create 3", "enable 3", "spawned 3"));
    EXPECT_EQ(crab.Parent(), &parent);
    prefabs.Despawn(&crab);
    EXPECT_THAT(TakeEvents(), ElementsAre("despawned 3", "disable 3", "park"));
    EXPECT_EQ(crab.Parent(), &prefabs.Owner());
    EXPECT_FALSE(crab.IsActive());
    // The same object comes back, so there is no second "create". Without a parent it goes to the
    // root of the current scene.
    EXPECT_EQ(&prefabs.Spawn("Character", "Crab", nullptr, Vector3(7, 0)), &crab);
    EXPECT_THAT(TakeEvents(), ElementsAre("enable 7", "spawned 7"));
    EXPECT_EQ(crab.Parent(), &play.app.scenes.Current().root);
}

TEST_F(Prefabs, ReuseCopyThatWasParkedLast) {
    SceneObject &first = prefabs.Spawn("Character", "Bolt"), &second = prefabs.Spawn("Character", "Bolt");
    prefabs.Despawn(&first);
    prefabs.Despawn(&second);
    // Parking it twice would put it into the list twice, and both calls of Spawn below would
    // return the same object.
    prefabs.Despawn(&second);
    EXPECT_THAT(Warnings(), ElementsAre("[W] [PrefabSystem] 이미 반납된 오브젝트 : Bolt"));
    EXPECT_EQ(&prefabs.Spawn("Character", "Bolt"), &second);
    EXPECT_EQ(&prefabs.Spawn("Character", "Bolt"), &first);
}

TEST_F(Prefabs, DestroyCopiesOfUnregisteredTemplates) {
    Ref<SceneObject> page = &prefabs.Spawn("View", "TitlePage");
    EXPECT_FALSE(page->IsActive());  // as in its template
    prefabs.Despawn(page);
    // The copy is already marked for destruction but exists until the frame ends; a second call
    // must not warn again.
    prefabs.Despawn(page);
    EXPECT_THAT(Warnings(), ElementsAre("[W] [PrefabSystem] 즉시 삭제 : TitlePage "));
    play.Frames(1);
    EXPECT_FALSE(page);
    // The reference is empty by now, and this must do no harm.
    prefabs.Despawn(page);
    // A category of blanks counts as none, so the path is just the name.
    EXPECT_EQ(prefabs.GetPath("  ", "Hero"), "Hero");
    EXPECT_EQ(prefabs.Spawn("", "Hero").Name(), "Hero");
    // Hero has no Cog, so the result is empty, yet the copy is made and placed at 7.
    EXPECT_FALSE(prefabs.Spawn<Cog>("", "Hero", nullptr, Vector3(7, 0), PrefabSystem::From::List));
    EXPECT_EQ(play.app.scenes.Current().root.Children().back()->transform.Position().x, 7);
}

TEST_F(Prefabs, RemoveCopiesDestroyedWithoutDespawn) {
    SceneObject& parent = play.Make("<Object name='Texts'/>");
    prefabs.Spawn("Character", "Bolt", &parent);
    SceneObject& parked = prefabs.Spawn("Character", "Bolt", &parent);
    prefabs.Despawn(&parked);
    // Both copies vanish behind the system's back, one directly and one with its parent. Lists
    // that kept them would make Spawn return a destroyed object.
    parked.Destroy();
    parent.Destroy();
    play.Frames(1);
    EXPECT_THAT(Desc("Bolt").ActiveItems(), ElementsAre());
    EXPECT_THAT(Desc("Bolt").InactiveItems(), ElementsAre());
}

TEST_F(Prefabs, ParkCopiesBelowAParkedOne) {
    SceneObject& crab = prefabs.Spawn("Character", "Crab");
    SceneObject& bolt = prefabs.Spawn("Character", "Bolt", &crab);
    prefabs.Despawn(&crab);
    // The Bolt is parked on its own instead of staying inside the Crab, so it can be reused, and
    // the next Crab comes without it.
    EXPECT_THAT(Desc("Bolt").InactiveItems(), ElementsAre(&bolt));
    EXPECT_EQ(bolt.Parent(), &prefabs.Owner());
    // The only parked Crab would be reused here, below its own child. The call has to fail and
    // leave the Crab parked.
    EXPECT_THROW(prefabs.Spawn("Character", "Crab", crab.Children()[0].get()), ArgumentError);
    EXPECT_THAT(Desc("Crab").InactiveItems(), ElementsAre(&crab)) << "it cannot hang below itself";
    EXPECT_FALSE(prefabs.Spawn("Character", "Crab").FindChild("Bolt"));
}

TEST_F(Prefabs, PreloadParkedCopiesAndUnloadAll) {
    prefabs.Preload("Character", "Crab", 2);
    // Preloaded copies are not activated, so "create" and "enable" wait for the first Spawn.
    EXPECT_EQ(TakeEvents(), (std::vector<std::string>{"park", "park"}));
    EXPECT_EQ(Desc("Crab").InactiveItems().size(), 2u);
    Ref<SceneObject> active = &prefabs.Spawn("Character", "Crab");
    // Of two preloaded copies one is in use, so one is left here.
    Ref<SceneObject> parked = Desc("Crab").InactiveItems()[0];
    EXPECT_THAT(TakeEvents(), ElementsAre("create 0", "enable 0", "spawned 0"));
    prefabs.Unload("Character");
    play.Frames(1);
    // Unlike Initialize, Unload destroys the active copies too.
    EXPECT_FALSE(active || parked);
    EXPECT_EQ(prefabs.TryGetPrefabDesc("Character", "Crab"), nullptr);
}

TEST_F(Prefabs, DestroyOnlyParkedCopiesOnInitialize) {
    Ref<SceneObject> active = &prefabs.Spawn("Character", "Bolt"),
                     parked = &prefabs.Spawn("Character", "Bolt");
    prefabs.Despawn(parked);
    prefabs.Initialize();
    play.Frames(1);
    EXPECT_TRUE(active);
    EXPECT_FALSE(parked);
    // Initialize also forgets the templates, so the surviving copy counts as unregistered and is
    // destroyed instead of parked.
    prefabs.Despawn(active);
    EXPECT_THAT(Warnings(), ElementsAre("[W] [PrefabSystem] 즉시 삭제 : Bolt "));
}

TEST_F(Prefabs, SpawnAsynchronouslyWithoutDelay) {
    const auto inactive = prefabs.SpawnAsync("Character", "Crab", nullptr, false);
    EXPECT_TRUE(inactive.IsDone());
    // An inactive copy is enabled for a moment and then disabled, so that "create" has run before
    // "spawned".
    EXPECT_THAT(TakeEvents(), ElementsAre("create 0", "enable 0", "disable 0", "spawned 0"));
    CancellationSource source;
    source.Cancel();
    const auto cancelled = prefabs.SpawnAsync("Character", "Bolt", nullptr, true, source.Token());
    EXPECT_TRUE(cancelled.IsDone());
    prefabs.SpawnAsync<Cog>("Character", "Bolt", nullptr, true, source.Token()).Forget();
    // A token cancelled beforehand ends the call at once, without a copy.
    EXPECT_THAT(Desc("Bolt").ActiveItems(), ElementsAre());
    prefabs.SpawnAsync("Nowhere", "Hero", nullptr, true, {}, PrefabSystem::From::Addressable).Forget();
    EXPECT_THAT(
        play.Errors(),
        ElementsAre(
            "[E] [PrefabSystem] Character/Ghost 를 찾을수 없다.", "missing Engine::SceneObject",
            "Addressable로 에셋틀 찾으려면 VL_ADDRESSABLE_SUPPORT를 Define Symbols에 선언해줘야 한다."));
}

TEST_F(Prefabs, NameMissingTemplateInErrors) {
    EXPECT_EQ(Failure([&] { prefabs.Spawn("Character", "Ghost"); }), "Character/Ghost 를 찾을수 없다.");
    EXPECT_EQ(Failure([&] { prefabs.Spawn("View", "Ghost"); }), "View/Ghost 를 찾을수 없다.");
    EXPECT_EQ(Failure([&] { prefabs.GetPrefabDesc("Boss", "Ghost"); }),
              "Boss 는 존재하지 않는 카테고리이다.");
    EXPECT_EQ(Failure([&] { prefabs.GetPrefabDesc("Character", "Gear"); }),
              "Gear 는 존재하지 않는 프리팹이다.");
    EXPECT_EQ(Failure([&] { prefabs.GetPrefab("", "Hero", PrefabSystem::From::Addressable); }),
              "GetPrefab메소드는 Addressable 지원하지 않는다.");
    // An unregistered name is only logged by Preload, whereas a registered one without a file, as
    // below, throws.
    prefabs.Preload("Character", "Gear", 1);
    EXPECT_EQ(play.Errors().back(),
              "[E] [PrefabSystem] 해당 프리팹 정보가 존재하지 않아 Preload를 할 수 없다. "
              "카테고리: Character, 프리팹 이름: Gear");
    EXPECT_EQ(Failure([&] { prefabs.Preload("Character", "Ghost", 1); }), "Character/Ghost 를 찾을수 없다.");
}

TEST(AssetLoadHelper, LoadsAllAssetsOfAFolder) {
    const Art art;
    Play play(art.folder);
    std::vector<std::string> names;
    for (const auto& sprite : AssetLoadHelper::LoadAllAssets<Sprite>("Art")) names.push_back(sprite->name);
    // The names are expected in alphabetical order.
    EXPECT_THAT(names, ElementsAre("ink", "panel", "red"));
    EXPECT_EQ(AssetLoadHelper::LoadAllAssets<Sprite>("Ui").size(), 1u);
    const ResourceFiles files{
        {"View/A.xml", "<Object/>"}, {"View/B.xml", "<Object/>"}, {"View/notes.txt", ""}};
    // The newer Play becomes the current one, so the static call now reads its folder. The text
    // file there is not counted as a template.
    Play other(files.folder);
    EXPECT_EQ(AssetLoadHelper::LoadAllAssets<Template>("View").size(), 2u);
}
