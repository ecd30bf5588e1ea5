/*
 * Drives a ListView and a TextScroll with scripted touches, wheel events and simulated frames,
 * then checks offsets and existing cells. The fixture builds a list of 600 by 1000 and its Shelf,
 * but the list has no source until a test calls SetSource and then Reload. From then on the list
 * asks the Shelf for the count, the size of a cell and the cell itself, which the Shelf takes from
 * one of two inactive originals inside the content. Tests change the Shelf or the list, move the
 * finger or the clock, and read back the offset and the data indices of the active cells.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ListView.h"
#include "engine/ui/controls/TextScroll.h"
#include "engine/ui/input/Pointers.h"
#include "engine/ui/Text.h"
#include "tests/Play.h"

using namespace Engine;
using testing::ElementsAre;

namespace {
// Lines of 100, every tenth a heading of 200 made of another template.
class Shelf : public Component, public ListSource {
public:
    Ref<ListView> list;
    Ref<CellView> line, heading;
    int count = 1000, asked = 0;

    int GetNumberOfCells(ListView&) override { return count; }
    // These sizes have to equal the heights of the two originals in the layout. With the spacing
    // of 10, cell n starts at 110 * n plus 100 for each heading before it: cell 3 starts at 330 +
    // 100 = 430.
    float GetCellViewSize(ListView&, int index) override { return index % 10 ? 100 : 200; }
    CellView& GetCellView(ListView& view, int index, int cellIndex) override {
        EXPECT_EQ(index, cellIndex);
        ++asked;
        auto& cell = view.TakeCell(index % 10 ? *line : *heading);
        cell.Owner().SetName("Line " + std::to_string(index));
        return cell;
    }
    BOOST_DESCRIBE_CLASS(Shelf, (Component), (list, line, heading), (), ())
};
ENGINE_COMPONENT(Shelf)

struct Lists : testing::Test {
    Play play;
    // The originals are inactive, so only cells made from them show. The content hangs from the
    // top edge of the list, which is why positions inside it are negative and grow downwards.
    SceneObject& root = play.Make(R"(<Object><Canvas/><Shelf list="List" line="Line" heading="Heading"/>
        <Object name="List" size="600 1000"><Image/><ClipArea/><ListView content="Content" spacing="10"/>
            <Object name="Content" anchors="0 1 1 1" pivot="0.5 1" size="0 0">
                <Object name="Line" active="false" size="600 100"><Image/><CellView/></Object>
                <Object name="Heading" active="false" size="600 200"><Image/><CellView/></Object>
            </Object></Object></Object>)");
    // Members are initialised in the order of declaration: root needs play, shelf needs root, and
    // list needs shelf.
    Shelf& shelf = root.Need<Shelf>();
    ListView& list = *shelf.list;

    std::vector<int> Shown() const {
        std::vector<int> shown;
        for (const CellView* cell : list.ActiveCells()) shown.push_back(cell->dataIndex);
        return shown;
    }
    // Moves the finger in equal steps, one per frame, so distance / frames sets the speed at
    // release: 600 over 6 frames is 100 per frame. A positive distance raises the offset.
    void Drag(float distance, int frames) {
        Vector2 finger{540, 700};
        play.device.Touch(TouchPhase::Began, finger);
        play.Frames(1);
        for (int i = 0; i < frames; ++i) {
            finger.y += distance / static_cast<float>(frames);
            play.device.Touch(TouchPhase::Moved, finger);
            play.Frames(1);
        }
        play.device.Touch(TouchPhase::Ended, finger);
        play.Frames(1);
    }
};
}  // namespace

TEST_F(Lists, ScrollWithMouseWheelOnlyUnderPointer) {
    list.SetSource(shelf);
    list.Reload();
    const auto turn = [&](const char* way, Vector2 place) {
        play.device.SendEvent({.kind = DeviceEvent::KEY, .position = place, .text = way});
        play.Frames(1);
        return list.Offset();
    };
    const float notch = turn("WheelDown", {540, 960});
    EXPECT_GT(notch, 100);
    EXPECT_EQ(turn("WheelDown", {5, 5}), notch);
    EXPECT_EQ(turn("WheelDown", {540, 960}), 2 * notch);
    // Three notches up after two down: the third has nothing left to undo, and the offset stops at
    // 0.
    for (int i = 0; i < 3; ++i) turn("WheelUp", {540, 960});
    EXPECT_EQ(list.Offset(), 0);
}

// Cell 8 starts at 980 and so is still partly inside the view of 1000, while cell 9 would start at
// 1090.
TEST_F(Lists, CreateOnlyVisibleCells) {
    list.SetSource(shelf);
    list.Reload();
    // Cells exist immediately, with their layout, because the tutorial finds them by name.
    EXPECT_THAT(Shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8));
    const SceneObject* third = play.app.scenes.Find("Line 3");
    ASSERT_TRUE(third);
    EXPECT_FLOAT_EQ(third->transform.LocalPosition().y, -(210 + 110 + 110) - 50);

    list.JumpTo(500);
    // Before cell 500 lie 500 cells with their spacing, 55000, and 50 headings that are 100
    // higher, 5000. The jump stops 10 short of 60000, so the spacing above the cell stays in view.
    EXPECT_FLOAT_EQ(list.Offset(), 500 * 110 + 50 * 100 - 10);
    EXPECT_EQ(Shown().front(), 500);
    list.JumpTo(999);
    EXPECT_EQ(Shown().back(), 999);
    EXPECT_FLOAT_EQ(list.Offset(), list.LongestOffset());
    EXPECT_LE(list.content->Children().size(), 2u + 12u);  // the originals and the reused cells

    shelf.count = 2;
    // Two cells need 200 + 10 + 100 = 310, less than the view, so the offset has to return from
    // the far end to 0.
    list.Reload();
    EXPECT_THAT(Shown(), ElementsAre(0, 1));
    EXPECT_EQ(list.Offset(), 0);
    list.Clear();
    EXPECT_THAT(Shown(), ElementsAre());
    EXPECT_FALSE(play.app.scenes.Find("Line 1"));
}

// The two cells need only 310, so both must grow until they and the spacing between them equal the
// height. The second height checks that a resize alone, without Reload, fits them again, with the
// heading still the larger.
TEST_F(Lists, EnlargeTheirCellsToFillTheView) {
    shelf.count = 2;
    list.fillsView = true;
    list.SetSource(shelf);
    list.Reload();
    for (const float height : {1000.f, 640.f}) {
        list.GetTransform().SetSize({600, height});
        play.Frames(1);
        const auto cells = list.ActiveCells();
        EXPECT_GT(cells[0]->GetTransform().Size().y, cells[1]->GetTransform().Size().y);
        EXPECT_FLOAT_EQ(cells[0]->GetTransform().Size().y + 10 + cells[1]->GetTransform().Size().y, height);
    }
}

TEST_F(Lists, ScrollWithInertiaAndSpringBackAtEnds) {
    list.SetSource(shelf);
    list.Reload();
    Drag(600, 6);
    const float let = list.Offset();
    EXPECT_NEAR(let, 600 - 100, 130);  // from where the press became a drag
    play.app.time.scale = 0.00001;     // a popup scrolls while the game is paused
    play.Run(0.5);
    // Game time almost stands still at this scale, so a gain of more than 100 in half a second
    // shows that the inertia doesn't depend on it.
    EXPECT_GT(list.Offset(), let + 100);
    play.Run(5);
    const float rests = list.Offset();
    play.Run(1);
    EXPECT_EQ(list.Offset(), rests);

    list.ScrollTo(0);
    // Pulls the list beyond its start, where the offset is negative for as long as the finger
    // holds it.
    Drag(-400, 5);
    EXPECT_LT(list.Offset(), 0);
    play.Run(2);
    EXPECT_EQ(list.Offset(), 0);
}

TEST_F(Lists, StopScrollingOnTouchWithoutClick) {
    // The buttons go onto the originals before Reload, so that the cells taken from them have one.
    for (const auto& line : {shelf.line, shelf.heading}) line->Owner().Add<Button>();
    list.SetSource(shelf);
    list.Reload();
    Drag(300, 3);
    int clicks = 0;
    for (Button* button : root.GetAllBelow<Button>()) button->onClick.Subscribe(*button, [&] { ++clicks; });
    const auto tap = [&] {
        play.device.Tap({540, 900});
        play.Run(0.1);
        return clicks;
    };
    // The list is still coasting, so the first tap only stops it. The second tap finds it at rest
    // and clicks.
    EXPECT_EQ(tap(), 0);
    const float stopped = list.Offset();
    play.Run(0.5);
    EXPECT_EQ(list.Offset(), stopped);
    EXPECT_EQ(tap(), 1);
}

// The finger pulls the list beyond its start, then a button on a higher canvas covers the screen
// before the release. If the list missed the end of the drag, its offset would stay negative
// instead of springing back to 0.
TEST_F(Lists, EndDragIfCoveredMeanwhile) {
    list.SetSource(shelf);
    list.Reload();
    const auto touch = [&](TouchPhase phase, float y) {
        play.device.Touch(phase, {540, y});
        play.Frames(1);
    };
    touch(TouchPhase::Began, 900);
    touch(TouchPhase::Moved, 800);
    touch(TouchPhase::Moved, 500);
    EXPECT_LT(list.Offset(), 0);
    play.Make("<Object><Canvas order='1'/><Object size='1080 1920'><Image/><Button/></Object></Object>");
    play.app.Get<Pointers>().RepeatUnhandledPresses();
    touch(TouchPhase::Ended, 500);
    play.Run(2);
    EXPECT_EQ(list.Offset(), 0);
}

TEST_F(Lists, BecomeEmptyIfSourceIsDestroyed) {
    SceneObject& other = play.Make("<Object><Shelf/></Object>");
    // The second Shelf borrows the originals of the first, so destroying it takes away the source
    // but not the originals.
    other.Need<Shelf>().line = shelf.line;
    other.Need<Shelf>().heading = shelf.heading;
    list.SetSource(other.Need<Shelf>());
    list.Reload();
    other.Destroy();
    play.Frames(1);
    // Scrolling and reloading both normally ask the source, so both are tried after it has gone.
    list.ScrollTo(5000);
    list.Reload();
    EXPECT_THAT(Shown(), ElementsAre());
}

// Nine lines are higher than the box of 100 and can scroll. The short text in between has to reset
// the offset, or the long text would return at 50.
TEST(TextScroll, StartsAtTopWhenLongTextReturns) {
    Play play;
    SceneObject& object = play.Make(R"(<Object><Canvas/>
        <Object name="Letter" size="400 100"><Text/><TextScroll/></Object></Object>)");
    auto& scroll = object.Find("Letter")->Need<TextScroll>();
    const std::string longText = "1\n2\n3\n4\n5\n6\n7\n8\n9";
    const auto show = [&](const std::string& text) {
        scroll.Owner().Need<Text>().SetText(text);
        play.Frames(1);
    };
    show(longText);
    scroll.ScrollTo(50);
    play.Frames(1);
    EXPECT_EQ(scroll.Offset(), 50);
    show("short");
    show(longText);
    EXPECT_EQ(scroll.Offset(), 0);
}
