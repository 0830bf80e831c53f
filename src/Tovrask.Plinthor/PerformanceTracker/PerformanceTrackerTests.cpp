#include "Tovrask.Plinthor/PerformanceTracker/PerformanceTracker.h"

#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"
#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"
#include "Tovrask.Plinthor/Analytics/PerformanceEvents.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"
#include "Tovrask.Plinthor/Timers/AppTiming.h"

namespace Tovrask::Plinthor::PerformanceTracker
{

namespace
{

class PerformanceTrackerTest : public Testing::PlinthorTest
{
protected:
    BigQueryManager analytics{bigQueryPlugin, backendConfiguration};
    AppTiming timing{preferences, events};
    std::vector<Ref<BigQueryEventData>> sent;
    Subscription sending = analytics.OnAddEvent.Subscribe(
        [this](const std::string& json) { sent.push_back(ReadJson<BigQueryEventData>(json)); });
    PerformanceTracker tracker{timing, analytics, preferences, [] { return std::string("Medium"); }};

    PerformanceTrackerTest() { activity.answers["getAppVersion"] = "1.2"; }

    void Activate() { Download(R"({"activeEventGroups":["performance"]})"); }

    // Returns the screens whose visits were reported since the last call.
    std::string TakeVisits()
    {
        std::string visits;
        for (const auto& event : std::exchange(sent, {}))
            if (event->EventId == "state")
                visits += *event->P1 + ":" + std::to_string(ReadJson<StatePerformanceData>(*event->Data)->SC) + " ";
        return visits;
    }
};

TEST_F(PerformanceTrackerTest, DescribesTheDeviceOnceWhenTheBackendWantsIt)
{
    device.hardware = {.model = "Phone 9", .screenWidth = 1080};
    device.graphics = {.device = "Painter", .memoryMegabytes = 2048};
    EXPECT_TRUE(sent.empty());
    Activate();
    Download("{}");
    Activate();
    ASSERT_EQ(sent.size(), 1);
    const auto data = ReadJson<DeviceInfoData>(*sent[0]->Data);
    EXPECT_EQ(data->DM, "Phone 9");
    EXPECT_EQ(data->SW, 1080);
    EXPECT_EQ(data->GDn, "Painter");
    EXPECT_EQ(data->GMs, 2048);
    EXPECT_GT(data->SMs, 100);
    EXPECT_EQ(data->PA.size(), data->PC);
    EXPECT_GT(data->PC, 0);
}

TEST_F(PerformanceTrackerTest, LoadingTimeLeavesOutThePause)
{
    Activate();
    sent.clear();
    platform.events.SetPaused(true);
    platform.events.SetPaused(false);
    platform.frames.Step(240);
    Advance(0.5);
    tracker.TrackAppFinishedLoad("Home");
    tracker.TrackScreenTransition("Shop", TimeSpan::FromSeconds(0.2504));
    ASSERT_EQ(sent.size(), 2);
    const auto loading = ReadJson<AppLoadingPerformanceData>(*sent[0]->Data);
    EXPECT_EQ(sent[0]->P1, "Home");
    EXPECT_NEAR(loading->A, 600, 20) << "The time for the configuration also counts.";
    EXPECT_TRUE(loading->IFl);
    EXPECT_EQ(loading->QS, "Medium");
    EXPECT_EQ(loading->BN, "1.2");
    EXPECT_EQ(ReadJson<PerformanceData>(*sent[1]->Data)->M, 250);
}

TEST_F(PerformanceTrackerTest, MeasuresTheTopmostScreen)
{
    Activate();
    const auto change = [&](const char* screen, int layer)
    {
        tracker.ScreenWillChange(screen, layer);
        tracker.ScreenDidChange(screen, layer);
    };
    change("Home", 0);
    for (int i = 0; i < 4; ++i)
        Step();
    change("Popup", 2);
    EXPECT_EQ(TakeVisits(), "Home:4 ");
    for (int i = 0; i < 2; ++i)
        Step();
    change("", 2);
    EXPECT_EQ(TakeVisits(), "") << "The visit was too short.";
    for (int i = 0; i < 3; ++i)
        Step();
    change("Shop", 0);
    EXPECT_EQ(TakeVisits(), "Home:3 ");
}

TEST_F(PerformanceTrackerTest, TellsTheQualityOfThisDeviceOnce)
{
    tracker.TrackPerformanceTest("High");
    Activate();
    sent.clear();
    tracker.TrackPerformanceTest("High");
    tracker.TrackPerformanceTest("Low");
    EXPECT_EQ(sent.size(), 1);
    tracker.TrackPerformanceTest("Low", true);
    ASSERT_EQ(sent.size(), 2);
    EXPECT_EQ(sent[1]->P2, "Low");
}

}

}
