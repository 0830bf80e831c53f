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
    std::string quality;
    PerformanceTracker tracker{timing, analytics, preferences, [this] { return quality; }};

    // Until the backend activates the group "performance", no event is sent. Takes 0.1 seconds.
    void Activate() { Download(R"({"activeEventGroups":["performance"]})"); }
    void Deactivate() { Download("{}"); }

    void ShowFrames(int count)
    {
        for (int i = 0; i < count; ++i)
            Step();
    }

    void ChangeScreen(const char* screen, int layer)
    {
        tracker.ScreenWillChange(screen, layer);
        tracker.ScreenDidChange(screen, layer);
    }

    // Returns the visits that were reported since the last call, for example "Home: 4 frames, ".
    std::string TakeVisits()
    {
        std::string visits;
        for (const auto& event : std::exchange(sent, {}))
        {
            if (event->EventId == "state")
            {
                const int64_t frames = ReadJson<StatePerformanceData>(*event->Data)->SC;
                visits += *event->P1 + ": " + std::to_string(frames) + " frames, ";
            }
        }
        return visits;
    }
};

TEST_F(PerformanceTrackerTest, SendsTheDeviceInfoOnce)
{
    EXPECT_TRUE(sent.empty()) << "The backend has not activated the group yet.";
    Activate();
    Deactivate();
    Activate();
    ASSERT_EQ(sent.size(), 1);
    EXPECT_EQ(sent[0]->EventId, "device-info");
}

TEST_F(PerformanceTrackerTest, DeviceInfoDescribesTheHardware)
{
    device.hardware = {.model = "Phone 9", .screenWidth = 1080};
    device.graphics = {.device = "Painter", .memoryMegabytes = 2048};
    Activate();
    ASSERT_EQ(sent.size(), 1);
    const auto data = ReadJson<DeviceInfoData>(*sent[0]->Data);
    EXPECT_EQ(data->DM, "Phone 9");
    EXPECT_EQ(data->SW, 1080);
    EXPECT_EQ(data->GDn, "Painter");
    EXPECT_EQ(data->GMs, 2048);

    // The other values describe the computer that runs this test.
    EXPECT_GT(data->SMs, 100) << "system memory in megabytes";
    EXPECT_GT(data->PC, 0) << "number of processors";
    EXPECT_EQ(data->PA.size(), data->PC) << "Each processor has a description.";
}

TEST_F(PerformanceTrackerTest, LoadingTimeExcludesPauses)
{
    constexpr double pauseSeconds = 240;
    Activate();   // takes 0.1 seconds
    sent.clear(); // removes the device info
    platform.events.SetPaused(true);
    platform.events.SetPaused(false);
    platform.frames.Step(pauseSeconds); // The first frame after a pause also contains the time of the pause.
    Advance(0.5);
    tracker.TrackAppFinishedLoad("Home");

    ASSERT_EQ(sent.size(), 1);
    EXPECT_NEAR(ReadJson<AppLoadingPerformanceData>(*sent[0]->Data)->A, 600, 1)
        << "0.1 seconds before the pause, and 0.5 seconds after it";
}

TEST_F(PerformanceTrackerTest, LoadingTimeIsSentWithDetailsOfTheStart)
{
    activity.answers["getAppVersion"] = "1.2";
    quality = "Medium";
    Activate();
    sent.clear(); // removes the device info
    tracker.TrackAppFinishedLoad("Home");

    ASSERT_EQ(sent.size(), 1);
    EXPECT_EQ(sent[0]->P1, "Home");
    const auto loading = ReadJson<AppLoadingPerformanceData>(*sent[0]->Data);
    EXPECT_TRUE(loading->IFl) << "This is the first start of the app.";
    EXPECT_EQ(loading->QS, "Medium");
    EXPECT_EQ(loading->BN, "1.2");
}

TEST_F(PerformanceTrackerTest, ReportsScreenTransitionsInWholeMilliseconds)
{
    Activate();
    sent.clear(); // removes the device info
    tracker.TrackScreenTransition("Shop", TimeSpan::FromSeconds(0.2504));
    ASSERT_EQ(sent.size(), 1);
    EXPECT_EQ(ReadJson<PerformanceData>(*sent[0]->Data)->M, 250);
}

TEST_F(PerformanceTrackerTest, MeasuresTheTopmostScreen)
{
    constexpr int mainLayer = 0;
    constexpr int popupLayer = 2;
    Activate();
    ChangeScreen("Home", mainLayer);
    ShowFrames(4);
    ChangeScreen("Popup", popupLayer);
    EXPECT_EQ(TakeVisits(), "Home: 4 frames, ");

    ShowFrames(2);
    ChangeScreen("", popupLayer); // closes the popup
    EXPECT_EQ(TakeVisits(), "") << "A visit of less than three frames is not reported.";

    ShowFrames(3);
    ChangeScreen("Shop", mainLayer);
    EXPECT_EQ(TakeVisits(), "Home: 3 frames, ");
}

TEST_F(PerformanceTrackerTest, SendsTheQualityLevelOnce)
{
    tracker.TrackPerformanceTest("High"); // not sent, because the backend has not activated the group yet
    Activate();
    sent.clear(); // removes the device info
    tracker.TrackPerformanceTest("High");
    tracker.TrackPerformanceTest("Low");
    ASSERT_EQ(sent.size(), 1);
    EXPECT_EQ(sent[0]->P2, "High");

    tracker.TrackPerformanceTest("Low", /*force=*/true);
    ASSERT_EQ(sent.size(), 2);
    EXPECT_EQ(sent[1]->P2, "Low");
}

}

}
