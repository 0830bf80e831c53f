#include "Base/FrameTime.h"
#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Scene/Lift.h"
#include "Host.Qt/Scene/Remains.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestStage;

TEST(Stage, FitsAnyWindow)
{
    TestStage test;
    // The stage has at least 720 x 1280 units, and its width is at most 3/4 of its height. In each of these windows,
    // this makes a unit half a pixel.
    const std::tuple<const char*, QSize, QSizeF, QRectF> cases[] = {
        {"a tall phone shows more below", {360, 780}, {720, 1560}, {0, 0, 360, 780}},
        {"a tablet shows more at the sides", {480, 640}, {960, 1280}, {0, 0, 480, 640}},
        {"a wide window has side bars", {1280, 640}, {960, 1280}, {400, 0, 480, 640}},
        {"a side bar of 310.5 pixels is rounded down", {1101, 640}, {960, 1280}, {310, 0, 480, 640}},
    };
    for (const auto& [name, window, sizeInUnits, placeInWindow] : cases)
    {
        test.stage.Window().resize(window);
        test.Step();
        const QQuickItem& root = test.stage.Root();
        EXPECT_EQ(root.size(), sizeInUnits) << name;
        EXPECT_EQ(root.mapRectToScene({{}, root.size()}), placeInWindow) << name;
    }
}

TEST(Screen, CountsPixelsFromTheLowerLeftOfTheStage)
{
    TestStage test;
    test.stage.Window().resize(1280, 640); // The stage takes 480 x 640 pixels in the middle. A unit is half a pixel.
    test.Step();
    auto& item = test.Load<SceneObject>("import Host.Qt\n SceneObject { x: 100; y: 80; width: 60; height: 40 }");

    const Screen& screen = test.stage.Screen();
    EXPECT_EQ(screen.Size(), (Vector2{480, 640}));
    EXPECT_EQ(screen.PointOf(item, {0, 0}), (Vector2{50, 600})) << "40 pixels below the upper edge of the stage";
    EXPECT_EQ(screen.PointIn(item, {50, 600}), QPointF(0, 0));
    EXPECT_EQ(screen.RectangleOf(item), (Rectangle{50, 580, 30, 20})) << "It begins at the item's lower left corner.";
}

TEST(CanvasComponent, SortingOrderCountsOnlyInsideTheOuterCanvas)
{
    TestStage test;
    auto& outer = test.Load<CanvasComponent>(
        "import Host.Qt\n CanvasComponent { sortingOrder: 40; CanvasComponent { sortingOrder: 5 } }");
    auto& inner = *outer.Children().front()->Find<CanvasComponent>();
    auto& addedLater = test.Load<CanvasComponent>("import Host.Qt\n CanvasComponent { sortingOrder: 6 }");
    outer.SetSortingOrder(80);
    addedLater.SetParent(&outer, Placement::KeepLocal);

    // Qt compares z only between items with the same parent. So the inner canvases need not add the outer order.
    EXPECT_EQ(outer.z(), 80);
    EXPECT_EQ(inner.z(), 5);
    EXPECT_EQ(addedLater.z(), 6);
}

TEST(CanvasComponent, HidingAndDeactivatingAreIndependent)
{
    TestStage test;
    auto& screen = test.Load<CanvasComponent>("import Host.Qt\n CanvasComponent { SceneObject {} }");
    auto& inner = *screen.Children().front()->Find<SceneObject>();

    screen.Show(false);
    EXPECT_FALSE(inner.isVisible());
    EXPECT_TRUE(inner.IsActiveInHierarchy()) << "A hidden canvas stays active.";

    screen.SetActive(false);
    screen.SetActive(true);
    EXPECT_FALSE(screen.isVisible()) << "The canvas stays hidden until Show(true) is called.";
}

TEST(SceneObject, KeepsItsPlaceOnTheScreenUnderAnotherParent)
{
    TestStage test;
    auto& view = test.Load<SceneObject>(R"(
        import QtQuick
        import Host.Qt
        SceneObject {
            Item { x: 100; y: 50; scale: 2; rotation: 90; SceneObject { objectName: "card"; x: 10; y: 20; width: 30; height: 40 } }
            SceneObject { objectName: "tray"; x: 300; y: 300; width: 200; height: 200; scale: 0.5 }
        })");
    auto& card = *view.findChild<SceneObject*>("card");
    auto& tray = *view.findChild<SceneObject*>("tray");
    const auto place = [&] { return test.stage.Screen().RectangleOf(card); };
    const Rectangle before = place();

    card.SetParent(&tray, Placement::KeepOnScreen);
    EXPECT_EQ(card.Parent(), &tray);
    EXPECT_EQ(place(), before);

    card.SetAnchoredPosition(card.AnchoredPosition()); // From now on, the card has anchors.
    card.SetParent(&view, Placement::KeepOnScreen);
    EXPECT_EQ(place(), before) << "The anchors must not move the card, although the new parent has another size.";
}

TEST(SceneObject, IsNotDeletedWithItsFormerParent)
{
    TestStage test;
    auto& view = test.Load<SceneObject>("import Host.Qt\n SceneObject { SceneObject {} }");
    auto& card = *view.Children().front()->Find<SceneObject>();
    const ScenePointer<SceneObject> pointer = &card;
    card.SetParent(nullptr, Placement::KeepLocal);
    EXPECT_EQ(card.parentItem(), &test.stage.Root()) << "An object without a parent lies directly on the stage.";

    view.Destroy();
    Remains::DeleteAll(); // Otherwise the view would be deleted some frames later.
    EXPECT_TRUE(pointer) << "The card still exists.";
}

// Deleting a whole screen at once would delay the next screen. So would a new layout after each deleted cell.
TEST(SceneObject, IsDeletedOverSeveralFramesWithoutNewLayout)
{
    TestStage test;
    Base::FrameTime::limit = std::chrono::milliseconds(0); // Each frame has time to delete only one object.

    // a list with two cells in a column
    auto& list = test.Load<SceneObject>("import QtQuick\n import Host.Qt\n SceneObject { Column {} }");
    QQuickItem& column = *list.childItems().front();
    std::vector<std::string> events;
    for (const char* name : {"first", "second"})
    {
        auto& cell = test.Load<SceneObject>("import Host.Qt\n SceneObject { width: 10; height: 10 }");
        cell.MoveTo(column, Placement::KeepLocal);
        QObject::connect(&cell, &QObject::destroyed, [&events, name] { events.push_back(name); });
    }
    test.Draw();
    EXPECT_EQ(column.height(), 2 * 10) << "The column has placed both cells.";
    QObject::connect(&column, &QQuickItem::heightChanged, [&] { events.push_back("layout"); });
    QObject::connect(&list, &QObject::destroyed, [&] { events.push_back("list"); });

    list.Destroy();
    for (int frame = 0; frame < 100 && std::ranges::count(events, "list") == 0; ++frame)
    {
        const size_t eventsBefore = events.size();
        test.Step();
        test.Draw();
        EXPECT_LE(events.size(), eventsBefore + 1) << "Each frame deletes at most one object, and lays out nothing.";
    }
    EXPECT_EQ(events, (std::vector<std::string>{"second", "first", "list"}))
        << "The innermost objects are deleted first, from the last to the first.";
}

// The deleted object may own the last reference to its bundle. Closing this bundle calls DeleteAll.
TEST(Remains, DeleteAllMayBeCalledDuringADeletion)
{
    TestStage test;
    auto& list = test.Load<SceneObject>("import Host.Qt\n SceneObject {}");
    auto& cell = test.Load<SceneObject>("import Host.Qt\n SceneObject {}");
    cell.MoveTo(list, Placement::KeepLocal);
    int deletions = 0;
    QObject::connect(&cell, &QObject::destroyed,
        [&]
        {
            ++deletions;
            Remains::DeleteAll();
        });
    QObject::connect(&list, &QObject::destroyed, [&] { ++deletions; });

    list.Destroy();
    Remains::DeleteAll();
    EXPECT_EQ(deletions, 2) << "The list and its cell are deleted once each.";
}

TEST(SceneObject, CanBePlacedByAnchors)
{
    TestStage test;
    auto& parent = test.Load<SceneObject>(
        "import Host.Qt\n SceneObject { width: 400; height: 200; SceneObject { width: 100; height: 50 } }");
    auto& bubble = *parent.Children().front()->Find<SceneObject>();
    const auto place = [&] { return QRectF(bubble.position(), bubble.size()); };

    bubble.SetAnchoredPosition({0, 0});
    EXPECT_EQ(place(), QRectF(150, 75, 100, 50)) << "By default, the bubble is centred.";

    bubble.SetPivot({0, 0.5f});   // the middle of the bubble's left edge
    bubble.SetAnchor({1, 0.75f}); // on the parent's right edge, 50 below the upper corner
    bubble.SetAnchoredPosition({-30, 10});
    EXPECT_EQ(place(), QRectF(370, 15, 100, 50)) << "The pivot is 30 to the left of the anchor and 10 above it.";
    EXPECT_EQ(bubble.AnchoredPosition(), (Vector2{-30, 10}));

    parent.setSize({600, 400});
    EXPECT_EQ(place(), QRectF(570, 65, 100, 50)) << "The bubble moves with the edge of its parent.";
}

TEST(SceneObject, FillsTheAreaBetweenItsAnchors)
{
    TestStage test;
    auto& parent = test.Load<SceneObject>(
        "import Host.Qt\n SceneObject { width: 600; height: 400; SceneObject { width: 100; height: 50 } }");
    auto& bubble = *parent.Children().front()->Find<SceneObject>();
    bubble.SetPivot({0, 0.5f}); // has no effect, because the anchors also set the size
    bubble.SetAnchoredPosition({0, 0});
    bubble.SetAnchors({0.1f, 0}, {0.9f, 0.5f}); // the lower half of the parent, except a tenth at each side
    EXPECT_NEAR(bubble.x(), 60, 0.01);
    EXPECT_NEAR(bubble.width(), 480, 0.01);
    EXPECT_EQ(bubble.y(), 200);
    EXPECT_EQ(bubble.height(), 200);
}

// A button in the middle of a row. Another screen covers the button.
struct LiftTest : testing::Test
{
    static constexpr int AboveTheCover = 21;

    TestStage test;
    CanvasComponent& screen = test.Load<CanvasComponent>(R"(
        import QtQuick
        import Host.Qt
        CanvasComponent {
            width: 720; height: 1280; sortingOrder: 5
            Row {
                id: row; objectName: "row"; x: 100; y: 50; scale: 2; transformOrigin: Item.TopLeft
                PointerArea { width: 30; height: 40 }
                PointerArea { objectName: "button"; width: 30; height: 40 }
                PointerArea { width: 30; height: 40 }
            }
        })");
    QQuickItem& row = *screen.findChild<QQuickItem*>("row");
    PointerArea& button = *screen.findChild<PointerArea*>("button");

    LiftTest()
    {
        test.Load<CanvasComponent>(
            "import Host.Qt\n CanvasComponent { sortingOrder: 20; PointerArea { width: 720; height: 1280 } }");
        test.Step(2);
    }

    Rectangle Place() const { return test.stage.Screen().RectangleOf(button); }
};

TEST_F(LiftTest, LiftsAButtonAboveOtherScreensWithoutMovingIt)
{
    const Rectangle before = Place();
    int taps = 0;
    button.OnClicked.Add([&] { ++taps; });
    test.Tap(button);
    EXPECT_EQ(taps, 0) << "The other screen covers the button.";

    const Lift lift(button, AboveTheCover);
    test.Step(2);
    EXPECT_EQ(Place(), before);
    test.Tap(button);
    EXPECT_EQ(taps, 1);
}

TEST_F(LiftTest, ButtonFollowsItsRowAndReturnsToIt)
{
    const Rectangle before = Place();
    std::optional<Lift> lift(std::in_place, button, AboveTheCover);
    test.Step(2);

    row.setX(row.x() + 100);
    QQuickItem& leftNeighbour = *row.childItems().front();
    leftNeighbour.setWidth(leftNeighbour.width() + 20);
    test.stage.Picture(); // Rows are arranged when they are drawn.
    test.Step(2);
    EXPECT_EQ(Place().x, before.x + 100 + 2 * 20) << "The row is drawn at twice its size.";

    lift.reset();
    test.Step(2);
    EXPECT_EQ(Place().x, before.x + 100 + 2 * 20);
    EXPECT_EQ(row.childItems().indexOf(&button), 1) << "The button is between its neighbours again.";
}

TEST_F(LiftTest, ButtonDisappearsWithItsScreen)
{
    const Lift lift(button, AboveTheCover);
    const ScenePointer<PointerArea> pointer = &button;

    screen.SetActive(false);
    test.Step();
    EXPECT_FALSE(button.IsActiveInHierarchy());
    screen.SetActive(true);
    test.Step();
    EXPECT_TRUE(button.IsActiveInHierarchy());

    screen.Destroy();
    test.Step(10); // A destroyed screen is deleted a moment later.
    EXPECT_FALSE(pointer) << "The button is destroyed with its screen.";
}

TEST(Stage, DrawsNothingWhileItsWindowIsHidden)
{
    TestStage test;
    auto& box =
        test.Load<SceneObject>("import QtQuick\n import Host.Qt\n SceneObject { Rectangle { width: 9; height: 9 } }");
    test.Step();
    int pictures = 0;
    QObject::connect(&test.stage.Window(), &QQuickWindow::beforeRendering, &box, [&] { ++pictures; });

    box.setX(10);
    test.Draw();
    EXPECT_EQ(pictures, 1) << "The visible window shows that the box has moved.";

    test.stage.Window().hide();
    test.Step();
    box.setX(20);
    test.Draw();
    EXPECT_EQ(pictures, 1) << "The hidden window is not drawn again.";
}
