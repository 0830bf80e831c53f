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
            objectName: "tile"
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
    test.Step();
    auto& figure = Get("figure");
    ExpectNear(OnScreen(figure), camera.WorldToScreen({3.5, 0, 4}).point, "foot");
    ExpectNear(OnScreen(Get<QQuickItem>("hand")), camera.WorldToScreen({4, 0.75f, 4}).point, "hand");
    ExpectNear(
        OnScreen(Get("companion")), camera.WorldToScreen({4.5, 0, 4}).point, "a companion, one tile beside the figure");
    EXPECT_EQ(WorldObject::PointOf(Get<QQuickItem>("hand")), (Vector3{4, 0.75f, 4}));

    const auto& tile = Get("tile");
    ExpectNear(OnScreen(tile), camera.WorldToScreen({0, 0, 10}).point, "the board's far left corner");
    ExpectNear(OnScreen(tile, {700, 1000}), camera.WorldToScreen({7, 0, 0}).point, "its near right corner");
    EXPECT_LT(Get("back").z(), figure.z()) << "Nearer objects are drawn later.";

    figure.SetPosition({1, 0, 2});
    test.Step();
    ExpectNear(OnScreen(figure), camera.WorldToScreen({1, 0, 2}).point, "after it has moved");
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
    };
    for (const auto& [name, forward, left] : cases)
    {
        figure.SetForward(forward);
        test.Step();
        EXPECT_EQ(figure.FacesLeft(), left) << name;
    }
    figure.SetForward({});
    EXPECT_NEAR(figure.Forward().z, 1, 0.001) << "The zero vector means up the board.";
}

}
