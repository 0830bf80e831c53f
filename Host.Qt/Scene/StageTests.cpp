#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestStage;

TEST(Stage, FitsAnyWindow)
{
    TestStage test;
    const std::tuple<const char*, QSize, double, QRectF> cases[] = {
        {"a tall phone shows more below", {360, 780}, 1560, {0, 0, 360, 780}},
        {"a wide window has side bars", {1280, 640}, 1280, {460, 0, 360, 640}},
    };
    for (const auto& [name, window, height, place] : cases)
    {
        test.stage.Window().resize(window);
        test.Step();
        const QQuickItem& root = test.stage.Root();
        EXPECT_EQ(root.size(), QSizeF(720, height)) << name;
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
    EXPECT_EQ(screen.Size(), (Vector2{360, 640}));
    EXPECT_EQ(screen.RectangleOf(item), (Rectangle{50, 580, 30, 20}));
    EXPECT_EQ(screen.PointOf(item, {0, 0}), (Vector2{50, 600}));
    EXPECT_EQ(screen.PointIn(item, {50, 600}), QPointF(0, 0));
}

TEST(CanvasComponent, SortsBelowItsOwnCanvasAndMayHideWithoutDisabling)
{
    TestStage test;
    auto& screen = test.Load<CanvasComponent>(
        "import Host.Qt\n CanvasComponent { sortingOrder: 40; CanvasComponent { sortingOrder: 45 } }");
    auto& inner = *screen.Children().front()->Find<CanvasComponent>();
    EXPECT_EQ(screen.z(), 40);
    EXPECT_EQ(inner.z(), 5);

    screen.SetSortingOrder(80);
    inner.SetSortingOrder(85);
    EXPECT_EQ(inner.z(), 5);

    screen.Show(false);
    EXPECT_FALSE(inner.isVisible());
    EXPECT_TRUE(inner.IsActiveInHierarchy());
    screen.SetActive(false);
    screen.SetActive(true);
    EXPECT_FALSE(screen.isVisible());
}
