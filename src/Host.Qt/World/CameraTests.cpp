#include "Host.Qt/World/Camera.h"

#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestStage;

namespace
{

// A board of 7 x 10 tiles, seen from above as in a battle. In drawings, a tile is 100 units wide.
constexpr const char* Scene = R"(
    import Host.Qt
    import QtQuick
    SceneObject {
        Camera { localPosition: Qt.vector3d(3.5, 17, -7.6); localAngles: Qt.vector3d(54, 0, 0); fieldOfView: 41 }
        WorldObject {
            objectName: "figure"
            localPosition: Qt.vector3d(3.5, 0, 4)
            Item { objectName: "hand"; x: 50; y: -75 }
            WorldObject { objectName: "companion"; localPosition: Qt.vector3d(1, 0, 0); worldScale: 0.5 }
        }
        WorldObject { objectName: "back"; localPosition: Qt.vector3d(3.5, 0, 9) }
        WorldObject {
            objectName: "ground"
            isFlat: true
            localPosition: Qt.vector3d(0, 0, 10)
        }
    })";

struct CameraTest : testing::Test
{
    TestStage test;
    SceneObject& scene = test.Load<SceneObject>(Scene);
    Camera& camera = *Camera::Current();

    template<class T = WorldObject>
    T& Get(const char* name)
    {
        return *scene.findChild<T*>(name);
    }

    Vector2 OnScreen(const QQuickItem& item, QPointF point = {}) { return test.stage.Screen().PointOf(item, point); }
};

void ExpectNear(Vector2 actual, Vector2 expected, const char* name)
{
    EXPECT_NEAR(actual.x, expected.x, 0.1) << name;
    EXPECT_NEAR(actual.y, expected.y, 0.1) << name;
}

TEST_F(CameraTest, PlacesObjectsWhereItSeesThem)
{
    // The figure stands at (3.5, 0, 4), and its hand is half a tile beside and 3/4 of a tile above this point.
    test.Step();
    auto& figure = Get("figure");
    const auto& hand = Get<QQuickItem>("hand");
    ExpectNear(OnScreen(figure), camera.WorldToScreen({3.5, 0, 4}).point, "foot");
    ExpectNear(OnScreen(hand), camera.WorldToScreen({4, 0.75f, 4}).point, "hand");
    EXPECT_EQ(WorldObject::PointOf(hand), (Vector3{4, 0.75f, 4}));
    ExpectNear(
        OnScreen(Get("companion")), camera.WorldToScreen({4.5, 0, 4}).point, "a companion, one tile beside the figure");

    figure.SetPosition({1, 0, 2});
    test.Step();
    ExpectNear(OnScreen(figure), camera.WorldToScreen({1, 0, 2}).point, "after it has moved");
}

TEST_F(CameraTest, PlacesTheCornersOfTheGroundWhereItSeesThem)
{
    test.Step();
    const auto& ground = Get("ground"); // 7 x 10 tiles; in the drawing, a tile is 100 units wide
    ExpectNear(OnScreen(ground), camera.WorldToScreen({0, 0, 10}).point, "the far left corner");
    ExpectNear(OnScreen(ground, {700, 1000}), camera.WorldToScreen({7, 0, 0}).point, "the near right corner");
}

TEST_F(CameraTest, NearerObjectsAreDrawnLater)
{
    auto& farObject = Get("back");
    auto& nearObject = Get("figure");
    farObject.SetPosition({3.5, 0, 9});
    nearObject.SetPosition({3.5, 0, 4});
    test.Step();
    EXPECT_LT(farObject.z(), nearObject.z());
}

TEST_F(CameraTest, PlacesObjectsAsSoonAsItIsEnabled)
{
    test.Step();
    camera.SetActive(false);
    Get("figure").SetPosition({1, 0, 2});
    camera.SetActive(true);
    ExpectNear(OnScreen(Get("figure")), camera.WorldToScreen({1, 0, 2}).point, "before the next frame");
}

TEST_F(CameraTest, FindsTheGroundBelowAFinger)
{
    const Vector3 tile{2.5, 0, 7.5};
    const Vector3 found = camera.ScreenToGround(camera.WorldToScreen(tile).point);
    EXPECT_NEAR(found.x, tile.x, 0.001);
    EXPECT_NEAR(found.z, tile.z, 0.001);
}

TEST_F(CameraTest, AFigureFacesTheSideToWhichItTurns)
{
    auto& figure = Get("figure");
    const std::tuple<const char*, Vector3, bool> cases[] = {
        {"to the left", {-1, 0, -0.1f}, true},
        {"straight down, the figure keeps its side", {0, 0, -1}, true},
        {"up to the right", {1, 0, 1}, false},
        {"straight down again, the figure keeps its new side", {0, 0, -1}, false},
    };
    for (const auto& [name, forward, left] : cases)
    {
        figure.SetForward(forward);
        test.Step();
        EXPECT_EQ(figure.FacesLeft(), left) << name;
    }
}

TEST_F(CameraTest, WithoutADirectionAFigureFacesUpTheBoard)
{
    auto& figure = Get("figure");
    figure.SetForward({1, 0, 0});
    figure.SetForward({0, 0, 0});
    EXPECT_NEAR(figure.Forward().z, 1, 0.001);
}

}
