#include "Tovrask.Bravadon.Views/Cameras/CameraAspectRatio.h"

#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

namespace
{

TEST(CameraAspectRatio, FitsTheCameraToTheScreensShape)
{
    Host::Testing::TestStage test;
    auto& holder = test.Load<Host::WorldObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        WorldObject {
            id: holder
            Camera { CameraAspectRatio { offsetHolder: holder } }
        })");
    auto& camera = *holder.Find<Host::Camera>();
    auto& fitter = *holder.Find<CameraAspectRatio>();

    CameraAspectRatioConfig config;
    config.ReferenceAspectRatio = {9, 16};
    config.ReferenceFieldOfView = 40;
    config.MatchWidth = true;
    config.AdaptFov = true;
    config.Position = {1, 2, 3};
    config.Rotation = {54, 0, 0};

    const std::tuple<const char*, QSize, bool, float> cases[] = {
        {"a narrow phone sees more above and below", {360, 780}, false, 48.75f},
        {"a narrow phone with half of the change", {360, 780}, true, 44.375f},
        {"the reference size", {360, 640}, false, 40},
    };
    for (const auto& [name, window, half, expected] : cases)
    {
        test.stage.Window().resize(window);
        test.Step();
        config.Amount = Host::Curve::Constant(half ? 0.5f : 1);
        fitter.UpdateToAspectRatio(config);
        EXPECT_NEAR(camera.FieldOfView(), expected, 0.001) << name;
    }
    EXPECT_EQ(camera.Position(), Host::Vector3()) << "the offsets are not in use";

    config.UsePositionOffsetCurves = true;
    fitter.UpdateToAspectRatio(config);
    EXPECT_EQ(camera.Position(), (Host::Vector3{1, 2, 4}));
    EXPECT_LT(camera.Forward().y, -0.8f);

    test.stage.Window().resize(360, 780);
    test.Step();
    EXPECT_NEAR(camera.FieldOfView(), 48.75, 0.001) << "The window has another shape now.";
}

}

}
