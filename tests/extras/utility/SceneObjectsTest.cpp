/*
 * Checks the scene helpers on small scenes built from markup: telling unset references from
 * destroyed ones, finding components by object name, and running routines that are held in a slot.
 * Routines are counted through captured variables, so a routine that outlives its stop shows as a
 * higher count.
 */
#include <gtest/gtest.h>
#include "engine/ui/Text.h"
#include "extras/utility/extension/SceneObjects.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Utility::UtilityExtension;

TEST(SceneExtensions, DistinguishUnsetFromDestroyedReferences) {
    Play play;
    Ref<SceneObject> none, gone = &play.Make("<Object/>");
    EXPECT_TRUE(!IsNull(gone) && !IsFakeNull(gone) && IsAssigned(gone));
    gone->Destroy();
    play.Frames(1);
    EXPECT_TRUE(!IsNull(gone) && IsFakeNull(gone) && !IsAssigned(gone));
    EXPECT_TRUE(IsNull(none) && !IsFakeNull(none) && !IsAssigned(none));
}

TEST(SceneExtensions, FindDescendantsByName) {
    Play play;
    SceneObject& root = play.Make(
        R"(<Object name="Root"><Object name="A" active="false"><Object name="X"><Text size="1"/></Object></Object>
        <Object name="X"><Text size="2"/></Object></Object>)");
    // With inactive objects included, the X inside A comes first. Without them the search passes
    // over A and finds size 2.
    EXPECT_EQ(GetComponentInChildren<Text>(root, "X", true)->size, 1);
    EXPECT_EQ(GetComponentInChildren<Text>(root, "X", false)->size, 2);
    EXPECT_EQ(GetComponentInChildren<Text>(root, "Y", true), nullptr);
}

TEST(SceneExtensions, StopRoutinesOnRequestOrWhenDisabled) {
    Play play;
    SceneObject& root = play.Make("<Object><Text/></Object>");
    auto& text = root.Need<Text>();
    RoutineHandle slot;
    int first = 0, second = 0;
    StartRoutineSafe(text, slot, [&] { return ++first < 100; });
    play.Frames(3);
    // Reusing the slot stops the routine that was in it, so first stays at the 3 of its three
    // frames.
    StartRoutineSafe(text, slot, [&] { return ++second < 100; });
    play.Frames(2);
    EXPECT_EQ(first, 3);
    StopRoutineSafe(slot, text);
    play.Frames(2);
    EXPECT_EQ(second, 2);
    StartRoutineSafe(text, slot, [&] { return ++second < 100; });
    // The object is disabled before the new routine has had a frame, so second keeps its 2.
    root.SetActive(false);
    play.Frames(2);
    EXPECT_EQ(second, 2);
}
