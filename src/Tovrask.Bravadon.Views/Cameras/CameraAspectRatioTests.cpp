#include "Tovrask.Bravadon.Views/Cameras/CameraAspectRatio.h"

#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

namespace
{

struct CameraAspectRatioTest : testing::Test
{
    Host::Testing::TestStage test;
    Host::WorldObject& holder = test.Load<Host::WorldObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        WorldObject {
            id: holder
            Camera { CameraAspectRatio { offsetHolder: holder } }
        })");
    Host::Camera& camera = *holder.Find<Host::Camera>();
    CameraAspectRatio& fitter = *holder.Find<CameraAspectRatio>();
    CameraAspectRatioConfig config;

    const QSize referenceWindow{300, 600};
    const QSize narrowWindow{300, 900}; // 1.5 times as high

    CameraAspectRatioTest()
    {
        config.ReferenceAspectRatio = referenceWindow;
        config.MatchWidth = true;
        config.AdaptFov = true;
        Resize(referenceWindow);
    }

    void Resize(QSize window)
    {
        test.stage.Window().resize(window);
        test.Step();
    }
};

TEST_F(CameraAspectRatioTest, NarrowScreenSeesMoreAboveAndBelow)
{
    config.ReferenceFieldOfView = 40;
    const std::tuple<const char*, QSize, float, float> cases[] = {
        {"the reference", referenceWindow, 1, 40},
        {"1.5 times as high", narrowWindow, 1, 40 * 1.5f},
        {"1.5 times as high, with half of the change", narrowWindow, 0.5f, 50},
    };
    for (const auto& [name, window, amount, fieldOfView] : cases)
    {
        Resize(window);
        config.Amount = Host::Curve::Constant(amount);
        fitter.UpdateToAspectRatio(config);
        EXPECT_NEAR(camera.FieldOfView(), fieldOfView, 0.001) << name;
    }
}

TEST_F(CameraAspectRatioTest, CameraFollowsTheSizeOfTheWindow)
{
    config.ReferenceFieldOfView = 40;
    config.Amount = Host::Curve::Constant(1);
    fitter.UpdateToAspectRatio(config);
    Resize(narrowWindow); // 1.5 times as high
    EXPECT_NEAR(camera.FieldOfView(), 40 * 1.5f, 0.001);
}

TEST_F(CameraAspectRatioTest, CameraMovesAndTurnsOnlyIfOffsetsAreInUse)
{
    config.Position = {1, 2, 3};
    config.Rotation = {90, 0, 0};
    config.CameraYOffsetCurve = Host::Curve::Constant(10);
    config.CameraZOffsetCurve = Host::Curve::Constant(20);
    fitter.UpdateToAspectRatio(config);
    EXPECT_EQ(camera.Position(), Host::Vector3());
    EXPECT_NEAR(camera.Forward().y, 0, 0.001) << "The camera looks straight ahead.";

    config.UsePositionOffsetCurves = true;
    fitter.UpdateToAspectRatio(config);
    EXPECT_EQ(camera.Position(), (Host::Vector3{1, 12, 23}));
    EXPECT_NEAR(camera.Forward().y, -1, 0.001) << "The camera looks straight down.";
}

}

}
