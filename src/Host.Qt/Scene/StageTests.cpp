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
    const std::tuple<const char*, QSize, QSizeF, QRectF> cases[] = {
        {"a tall phone shows more below", {360, 780}, {720, 1560}, {0, 0, 360, 780}},
        {"a tablet shows more beside", {480, 640}, {960, 1280}, {0, 0, 480, 640}},
        {"a wide window has side bars", {1280, 640}, {960, 1280}, {400, 0, 480, 640}},
        {"side bars with edges between two pixels", {1101, 640}, {960, 1280}, {310, 0, 480, 640}},
    };
    for (const auto& [name, window, units, place] : cases)
    {
        test.stage.Window().resize(window);
        test.Step();
        const QQuickItem& root = test.stage.Root();
        EXPECT_EQ(root.size(), units) << name;
        EXPECT_EQ(root.mapRectToScene({{}, root.size()}), place) << name;
    }
}

TEST(Screen, CountsPixelsFromTheLowerLeftOfTheStage)
{
    TestStage test;
    test.stage.Window().resize(1280, 640);
    test.Step();
    auto& item = test.Load<SceneObject>("import Host.Qt\n SceneObject { x: 100; y: 80; width: 60; height: 40 }");

    const Screen& screen = test.stage.Screen();
    EXPECT_EQ(screen.Size(), (Vector2{480, 640}));
    EXPECT_EQ(screen.RectangleOf(item), (Rectangle{50, 580, 30, 20}));
    EXPECT_EQ(screen.PointOf(item, {0, 0}), (Vector2{50, 600}));
    EXPECT_EQ(screen.PointIn(item, {50, 600}), QPointF(0, 0));
}

TEST(CanvasComponent, SortsBelowItsOwnCanvasAndMayHideWithoutDisabling)
{
    TestStage test;
    auto& screen = test.Load<CanvasComponent>(
        "import Host.Qt\n CanvasComponent { sortingOrder: 40; CanvasComponent { sortingOrder: 5 } }");
    auto& inner = *screen.Children().front()->Find<CanvasComponent>();
    auto& late = test.Load<CanvasComponent>("import Host.Qt\n CanvasComponent { sortingOrder: 6 }");
    screen.SetSortingOrder(80);
    late.SetParent(&screen, Placement::KeepLocal);
    EXPECT_EQ(screen.z(), 80);
    EXPECT_EQ(inner.z(), 5);
    EXPECT_EQ(late.z(), 6);

    screen.Show(false);
    EXPECT_FALSE(inner.isVisible());
    EXPECT_TRUE(inner.IsActiveInHierarchy());
    screen.SetActive(false);
    screen.SetActive(true);
    EXPECT_FALSE(screen.isVisible());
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
    const Rectangle place = test.stage.Screen().RectangleOf(card);

    card.SetParent(&tray, Placement::KeepOnScreen);
    const Rectangle after = test.stage.Screen().RectangleOf(card);
    EXPECT_EQ(card.Parent(), &tray);
    EXPECT_NEAR(after.x, place.x, 0.1);
    EXPECT_NEAR(after.y, place.y, 0.1);
    EXPECT_NEAR(after.width, place.width, 0.1);

    card.SetAnchoredPosition(card.AnchoredPosition()); // From now on, the card has anchors.
    card.SetParent(&view, Placement::KeepOnScreen);
    EXPECT_NEAR(test.stage.Screen().RectangleOf(card).x, place.x, 0.1) << "The two parents differ in size.";
    EXPECT_NEAR(test.stage.Screen().RectangleOf(card).y, place.y, 0.1);

    card.SetParent(nullptr, Placement::KeepLocal);
    view.Destroy();
    test.Step();
    EXPECT_EQ(card.parentItem(), &test.stage.Root()) << "The card is not destroyed with its old parent.";
}

TEST(SceneObject, IsDeletedOverFramesCellByCellAndNotLaidOutMeanwhile)
{
    TestStage test;
    Base::FrameTime::limit = std::chrono::milliseconds(0);
    auto& list = test.Load<SceneObject>("import QtQuick\n import Host.Qt\n SceneObject { Column {} }");
    QQuickItem& column = *list.childItems().front();
    QStringList events;
    for (const char* name : {"first", "second"})
    {
        auto& cell = test.Load<SceneObject>("import Host.Qt\n SceneObject { width: 10; height: 10 }");
        cell.MoveTo(column, Placement::KeepLocal);
        QObject::connect(&cell, &QObject::destroyed, [&events, name] { events << name; });
    }
    test.Draw();
    EXPECT_EQ(column.height(), 20);
    QObject::connect(&column, &QQuickItem::heightChanged, [&] { events << "layout"; });
    QObject::connect(&list, &QObject::destroyed, [&] { events << "list"; });

    list.Destroy();
    int frames = 0;
    for (; frames < 100 && !events.contains("list"); ++frames)
    {
        test.Step();
        test.Draw();
    }
    EXPECT_EQ(events, QStringList({"second", "first", "list"}));
    EXPECT_GT(frames, 3);
}

TEST(SceneObject, MayOwnTheLastReferenceToTheBundleOfAllThatIsDeleted)
{
    TestStage test;
    auto& list = test.Load<SceneObject>("import Host.Qt\n SceneObject {}");
    auto& cell = test.Load<SceneObject>("import Host.Qt\n SceneObject {}");
    cell.MoveTo(list, Placement::KeepLocal);
    int ended = 0;
    QObject::connect(&cell, &QObject::destroyed, [&] { ++ended, Remains::DeleteAll(); });
    QObject::connect(&list, &QObject::destroyed, [&] { ++ended; });

    list.Destroy();
    Remains::DeleteAll();
    EXPECT_EQ(ended, 2);
}

TEST(SceneObject, CanBePlacedByAnchors)
{
    TestStage test;
    auto& parent = test.Load<SceneObject>(
        "import Host.Qt\n SceneObject { width: 400; height: 200; SceneObject { width: 100; height: 50 } }");
    auto& bubble = *parent.Children().front()->Find<SceneObject>();
    const auto place = [&] { return QRectF(bubble.position(), bubble.size()); };

    bubble.SetAnchoredPosition({0, 0});
    EXPECT_EQ(place(), QRectF(150, 75, 100, 50)) << "centred";

    bubble.SetPivot({0, 0.5f});
    bubble.SetAnchor({1, 0.75f});
    bubble.SetAnchoredPosition({-30, 10});
    EXPECT_EQ(place(), QRectF(370, 15, 100, 50)) << "10 above three quarters of the right edge";
    EXPECT_EQ(bubble.AnchoredPosition(), (Vector2{-30, 10}));

    parent.setSize({600, 400});
    EXPECT_EQ(place(), QRectF(570, 65, 100, 50)) << "The bubble moves with the edge of its parent.";

    bubble.SetAnchoredPosition({0, 0});
    bubble.SetAnchors({0.1f, 0}, {0.9f, 0.5f});
    EXPECT_NEAR(bubble.x(), 60, 0.01);
    EXPECT_NEAR(bubble.width(), 480, 0.01);
    EXPECT_EQ(bubble.y(), 200);
    EXPECT_EQ(bubble.height(), 200);
}

TEST(Lift, DrawsAPartOfAScreenAboveOthersWithoutMovingIt)
{
    TestStage test;
    auto& screen = test.Load<CanvasComponent>(R"(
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
    test.Load<CanvasComponent>(
        "import Host.Qt\n CanvasComponent { sortingOrder: 20; PointerArea { width: 720; height: 1280 } }");
    test.Step(2);
    auto& button = *screen.findChild<PointerArea*>("button");
    auto& row = *screen.findChild<QQuickItem*>("row");
    const auto place = [&] { return test.stage.Screen().RectangleOf(button); };
    const Rectangle before = place();
    int taps = 0;
    button.OnClicked.Add([&] { ++taps; });
    test.Tap(button);
    EXPECT_EQ(taps, 0) << "Another item covers the button.";

    std::optional<Lift> lift(std::in_place, button, 21);
    test.Step(2);
    EXPECT_EQ(place(), before);
    test.Tap(button);
    EXPECT_EQ(taps, 1);

    row.setX(200);
    row.childItems().front()->setWidth(50);
    test.stage.Picture(); // Rows are arranged when they are drawn.
    test.Step(2);
    EXPECT_EQ(place().x, before.x + 100 + 2 * 20) << "The button moves with its place in the row.";
    screen.SetActive(false);
    test.Step();
    EXPECT_FALSE(button.IsActiveInHierarchy());
    screen.SetActive(true);
    test.Step();

    lift.reset();
    test.Step(2);
    EXPECT_EQ(place().x, before.x + 100 + 2 * 20);
    EXPECT_EQ(row.childItems().indexOf(&button), 1);

    lift.emplace(button, 21);
    ScenePointer<PointerArea> pointer(&button);
    screen.Destroy();
    test.Step(2);
    EXPECT_FALSE(pointer) << "The button is destroyed with its screen.";
}

TEST(Stage, DrawsNothingWhileItCannotBeSeen)
{
    TestStage test;
    auto& box =
        test.Load<SceneObject>("import QtQuick\n import Host.Qt\n SceneObject { Rectangle { width: 9; height: 9 } }");
    int pictures = 0;
    QObject::connect(&test.stage.Window(), &QQuickWindow::beforeRendering, &box, [&] { ++pictures; });
    const auto draws = [&]
    {
        test.Step();
        const int before = pictures;
        box.setX(box.x() + 1);
        QEvent request(QEvent::UpdateRequest);
        QCoreApplication::sendEvent(&test.stage.Window(), &request);
        return pictures > before;
    };
    EXPECT_TRUE(draws());
    test.stage.Window().hide();
    EXPECT_FALSE(draws());
}
