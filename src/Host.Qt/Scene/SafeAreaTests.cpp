#include "Host.Qt/Scene/SafeAreaCanvasScaler.h"
#include "Host.Qt/Scene/SafeAreaComponent.h"
#include "Host.Qt/Scene/SimulatedSafeArea.h"
#include "Host.Qt/Testing/TestStage.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::TestStage;

TEST(SafeArea, FollowsCutoutsAndSimulatedDevices)
{
    TestStage test;
    test.stage.Window().resize(360, 780);
    test.Step();
    auto& safe = *test.Load<SceneObject>("import Host.Qt\n SceneObject { anchors.fill: parent; SafeAreaComponent {} }")
                      .Find<SafeAreaComponent>();
    const auto place = [&]
    {
        test.Step();
        return safe.mapRectToScene(safe.boundingRect()).toRect();
    };
    EXPECT_EQ(place(), QRect(0, 0, 360, 780));

    test.stage.SetCutouts({0, 40, 0, 20});
    EXPECT_EQ(place(), QRect(0, 40, 360, 720));

    SimulatedSafeArea tablet(3, 4);
    SimulatedSafeArea::SetCurrent(&tablet);
    EXPECT_EQ(place(), QRect(0, 150, 360, 480));
    EXPECT_NEAR(safe.width(), 960, 0.01) << "the width of the simulated device in units";
    tablet.WidthOffset = 60;
    EXPECT_EQ(place(), QRect(0, 150, 300, 480));

    SimulatedSafeArea::SetCurrent(nullptr);
    EXPECT_EQ(place(), QRect(0, 40, 360, 720));
    EXPECT_NEAR(safe.width(), 720, 0.01);
}

TEST(SafeArea, ANarrowerDeviceLiesInTheMiddleOfTheScreen)
{
    const SimulatedSafeArea& narrow = SimulatedSafeArea::All()[7];
    EXPECT_EQ(narrow.Name, "9:22");
    EXPECT_NEAR(narrow.RectIn({1080, 2340}).x, 61.4, 0.1);
    EXPECT_NEAR(narrow.RectIn({1080, 2340}).width, 957.3, 0.1);
}

TEST(SafeArea, TheScalerMatchesTheScreenAsItIsTold)
{
    using enum SafeAreaCanvasScaler::ScreenMatchMode;
    for (const auto& [mode, expected] : {std::pair(MatchWidthOrHeight, 1.104), {Expand, 1}, {Shrink, 1.219}})
        EXPECT_NEAR(SafeAreaCanvasScaler({1080, 1920}, mode, 0.5).ScaleFactor({1080, 2340}), expected, 0.001);
}
