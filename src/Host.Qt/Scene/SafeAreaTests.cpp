#include "Host.Qt/Scene/SafeAreaCanvasScaler.h"
#include "Host.Qt/Scene/SafeAreaComponent.h"
#include "Host.Qt/Scene/SimulatedSafeArea.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestStage;

namespace
{

struct SafeAreaTest : testing::Test
{
    ~SafeAreaTest() override { SimulatedSafeArea::SetCurrent(nullptr); }

    // Returns the safe area in the window, after a frame.
    QRect Area()
    {
        test.Step();
        return safe.mapRectToScene(safe.boundingRect()).toRect();
    }

    TestStage test;
    SafeAreaComponent& safe =
        *test.Load<SceneObject>("import Host.Qt\n SceneObject { anchors.fill: parent; SafeAreaComponent {} }")
             .Find<SafeAreaComponent>();
};

}

TEST_F(SafeAreaTest, ExcludesCutouts)
{
    test.stage.Window().resize(360, 780);
    EXPECT_EQ(Area(), QRect(0, 0, 360, 780));

    test.stage.SetCutouts({/*left=*/0, /*top=*/40, /*right=*/0, /*bottom=*/20});
    EXPECT_EQ(Area(), QRect(0, 40, 360, 780 - 40 - 20));
}

TEST_F(SafeAreaTest, ASimulatedDeviceReplacesTheRealOne)
{
    test.stage.Window().resize(360, 780);
    test.stage.SetCutouts({/*left=*/0, /*top=*/40, /*right=*/0, /*bottom=*/20});

    // A tablet with a width of 360 has a height of 480. This leaves 150 above and below it.
    SimulatedSafeArea tablet(3, 4);
    SimulatedSafeArea::SetCurrent(&tablet);
    EXPECT_EQ(Area(), QRect(0, 150, 360, 480)) << "The cutouts of the real device do not count.";
    EXPECT_NEAR(safe.width(), 960, 0.01) << "With a height of 1280 units, the tablet has a width of 960.";

    SimulatedSafeArea::SetCurrent(nullptr);
    EXPECT_EQ(Area(), QRect(0, 40, 360, 780 - 40 - 20)) << "The real device counts again.";
    EXPECT_NEAR(safe.width(), 720, 0.01) << "The stage is 720 units wide.";
}

TEST_F(SafeAreaTest, ADeveloperCanMakeASimulatedDeviceNarrower)
{
    test.stage.Window().resize(360, 780);
    SimulatedSafeArea tablet(3, 4);
    SimulatedSafeArea::SetCurrent(&tablet);
    EXPECT_EQ(Area(), QRect(0, 150, 360, 480)) << "The tablet lies in the middle of the window.";

    tablet.WidthOffset = 60;
    EXPECT_EQ(Area(), QRect(0, 150, 360 - 60, 480));
}

TEST(SimulatedSafeArea, ANarrowerDeviceLiesInTheMiddleOfTheScreen)
{
    const std::span<SimulatedSafeArea> devices = SimulatedSafeArea::All();
    const auto narrow = std::ranges::find(devices, "9:22", &SimulatedSafeArea::Name);
    ASSERT_NE(narrow, devices.end());

    const Rectangle area = narrow->RectIn({1000, 2200});
    EXPECT_NEAR(area.width, 900, 0.1);
    EXPECT_NEAR(area.x, 50, 0.1) << "Half of the remaining width is on each side.";
}

TEST(SafeAreaCanvasScaler, ScalesByWidthOrHeightOrBoth)
{
    using enum SafeAreaCanvasScaler::ScreenMatchMode;
    const std::tuple<const char*, SafeAreaCanvasScaler::ScreenMatchMode, double> cases[] = {
        {"the smaller scale", Expand, 1},
        {"the larger scale", Shrink, 4},
        {"in the middle: twice the smaller scale, half the larger one", MatchWidthOrHeight, 2},
    };
    const Vector2 reference{100, 100};
    const Vector2 screen{100, 400}; // as wide as the reference, but four times as high
    for (const auto& [name, mode, expected] : cases)
        EXPECT_NEAR(
            SafeAreaCanvasScaler({reference, mode, /*matchWidthOrHeight=*/0.5}).ScaleFactor(screen), expected, 0.001)
            << name;
}
