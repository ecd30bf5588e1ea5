/*
 * Places small pieces of markup into a running stage and checks components that need a real battle
 * around them: boss cut-ins, tiles, the fever button and the relay of weapon animation events.
 * Each test calls the component directly, lets game time pass where the effect takes time, and
 * reads the state of the objects. The fixture owns the stage, so each test gets a fresh one.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "engine/templates/Template.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "extras/game/BossClearAni.h"
#include "extras/game/BossWarningAni.h"
#include "extras/game/FeverButtonController.h"
#include "extras/game/TileController.h"
#include "extras/game/WeaponAniEventController.h"
#include "game/battle/weapons/HeroWeaponRangeCollider.h"
#include "tests/journeys/StageGame.h"
using namespace Brisel;
using namespace Engine;

namespace {
struct BattleExtras : testing::Test {
    StageGame game{{.mode = GameMode::Auto, .stage = 3}};

    // Parses the markup and places a copy of the resulting template in the stage's app, so the
    // objects run along with the battle.
    SceneObject& Place(const std::string& xml) {
        return game.app.Place(Template::Parse(game.app.resources, xml, "Extras.xml")->Copy());
    }
    // Runs after each test, so an error the game records fails the test even if its own checks
    // pass.
    void TearDown() override { EXPECT_THAT(game.errors, testing::IsEmpty()); }
};

// Keeps the events in the order of arrival, so a test can compare the whole sequence.
struct RecordingWeapon : BaseWeapon {
    void SetStatus(WeaponStatus) override {}
    void OnEventAni(WeaponAniEvent aniEvent) override { events.push_back(aniEvent); }
    std::vector<WeaponAniEvent> events;
    BOOST_DESCRIBE_CLASS(RecordingWeapon, (BaseWeapon), (), (), ())
};
ENGINE_COMPONENT(RecordingWeapon)
}  // namespace

TEST_F(BattleExtras, BossCutInsHideAfterTwoSeconds) {
    SceneObject& root = Place(R"(<Object>
        <Object name="Warning"><BossWarningAni skeletonTransform="."/><Animator/></Object>
        <Object name="Clear"><BossClearAni skeletonTransform="." textObj="Text" textAni="Text"/><Animator/>
            <Object name="Text"><TweenAnimation kind="Scale" from="0 0" to="1 1" duration="0.2"/></Object>
        </Object></Object>)");
    SceneObject &warning = *root.Find("Warning"), &clear = *root.Find("Clear");
    warning.Need<BossWarningAni>().Init();
    clear.Need<BossClearAni>().Init();
    warning.Need<BossWarningAni>().PlayAni();
    clear.Need<BossClearAni>().PlayAni();
    // The text doesn't appear together with the cut-in but some time within the first second.
    EXPECT_FALSE(root.Find("Text")->IsActive());
    game.Run(1);
    EXPECT_TRUE(warning.IsActive());
    EXPECT_TRUE(root.Find("Text")->IsActive());
    // Brings the total to 2.1 s, just past the two seconds after which both objects hide
    // themselves.
    game.Run(1.1);
    EXPECT_FALSE(warning.IsActive());
    EXPECT_FALSE(clear.IsActive());
}

TEST_F(BattleExtras, TilesStartAnimationByTrigger) {
    SceneObject& root = Place(R"(<Object><TileController tileCells="Tile"/>
        <Object name="Tile"><TileCell skeletonTransform="."/><Figure plan="Figures/MonsterDieBlood"/><Animator/>
        </Object></Object>)");
    auto& tiles = root.Need<TileController>();
    tiles.SetSkin(3);  // this figure has no skin and no animation for floors
    // "DieBlood" is the name of a trigger, not of a state, so the check below is for the state it
    // leads to.
    tiles.PlayAni("DieBlood");
    EXPECT_EQ(root.Find("Tile")->Need<Animator>().StateName(), "Splash0");  // the state that it triggers
}

TEST_F(BattleExtras, FeverButtonIsDisabledDuringCoolDown) {
    SceneObject& root = Place(R"(<Object anchors="fill"><Canvas/><CanvasScaler/>
        <Object name="Fever" size="200 100"><Image/><Button/>
            <FeverButtonController btnFever="Fever" feverTimeObj="Time" textCoolDownTime="Time" coolDownTimeBar="Bar"/>
            <Object name="Bar"><Image/></Object><Object name="Time"><Text/></Object></Object></Object>)");
    auto& fever = root.Find("Fever")->Need<FeverButtonController>();
    // The button needs the joystick of the running battle, so Init comes before the dash.
    fever.Init(*game.Battle().joystick);
    fever.OnClick_Dash();
    game.Run(1);
    EXPECT_FALSE(root.Find("Fever")->Need<Button>().IsInteractable());
    // The bar shows what is left of the cool-down: after 1 s of 3 s that is 2 / 3, about 0.67. The
    // next 2.1 s bring the total to 3.1 s, when the button works again.
    EXPECT_NEAR(root.Find("Bar")->Need<Image>().fillAmount, 0.67f, 0.02f);
    game.Run(2.1);
    EXPECT_TRUE(root.Find("Fever")->Need<Button>().IsInteractable());
}

TEST_F(BattleExtras, WeaponReceivesEventsOfItsAnimation) {
    SceneObject& root = Place("<Object/>");
    // The weapon sits on the parent and the controller on the child, so the event has to find its
    // way up the hierarchy.
    auto& weapon = root.Add<RecordingWeapon>();
    root.AddChild("Skeleton").Add<WeaponAniEventController>().AtkOn();
    EXPECT_THAT(weapon.events, testing::ElementsAre(WeaponAniEvent::AtkOn));
}
