#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

#include "Base/TestTimeZone.h"
#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"
#include "Tovrask.Plinthor/Analytics/PerformanceEvents.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"

namespace Tovrask::Plinthor
{

namespace
{

class AnalyticsTest : public Testing::PlinthorTest
{
protected:
    BigQueryManager analytics{bigQueryPlugin, backendConfiguration};
};

TEST_F(AnalyticsTest, EventContainsOnlyValuesThatAreSet)
{
    const TestTimeZone berlin("CET-1");
    http.reachability = Host::Reachability::MobileData;
    analytics.SetSessionId(12);
    BigQueryEventBuilder::Create("shop", "click", /*isForced=*/true)
        .SetP1("")
        .SetP3(0)
        .SetCustomData(R"({"k":1})")
        .Add();
    EXPECT_EQ(activity.TakeCalls(),
        R"(addBqEvent({"gid":"shop","eid":"click","p1":"","p3":0,"data":"{\"k\":1}",)"
        // The other values are always set.
        R"("wifi":1,)"            // mobile data
        R"("rts":1894708800000,)" // 15 January 2030, 12:00 UTC, in milliseconds
        R"("rtzo":3600000,)"      // Berlin is an hour ahead.
        R"("usid":12,)"
        R"("oDE":false,)" // false for a forced event
        R"("immediate":false}))");

    Step(); // 16 milliseconds
    BigQueryEventBuilder::Create("", "", /*isForced=*/true).SetImmediate(true).Add();
    EXPECT_EQ(activity.TakeCalls(),
        R"(addBqEvent({"gid":"","eid":"",)"
        R"("wifi":1,"rts":1894708800016,"rtzo":3600000,"usid":12,"oDE":false,"immediate":true}))")
        << "p1, p3 and data were not set.";
}

TEST_F(AnalyticsTest, OnlyEventsOfActiveGroupsAreSent)
{
    const auto isSent = [this](const char* group)
    {
        BigQueryEventBuilder::Create(group, "x").SetP1("y").Add();
        return !activity.TakeCalls().empty();
    };
    EXPECT_FALSE(isSent("shop")) << "Before the first download, no group is active.";

    Download(R"({"activeEventGroups":["shop"," ",""," b"]})");
    EXPECT_TRUE(isSent("shop"));
    EXPECT_TRUE(isSent(" b"));
    EXPECT_FALSE(isSent("b")) << "The name of the active group begins with a space.";
    EXPECT_FALSE(isSent("Shop")) << "The name of the active group begins with a small letter.";
    EXPECT_FALSE(isSent("")) << "Blank groups do not count.";

    Download("{}");
    EXPECT_FALSE(isSent("shop")) << "The new document has no active groups.";
}

TEST_F(AnalyticsTest, PerformanceIsSentAsCustomData)
{
    Download(R"({"activeEventGroups":["performance"]})");
    std::string event;
    const auto subscription = analytics.OnAddEvent.Subscribe([&](const std::string& json) { event = json; });

    const auto data = New<AppLoadingPerformanceData>();
    data->A = 12.5;   // average
    data->IFl = true; // the very first run
    PerformanceAppLoadingTime{.StateId = "Home", .Data = data}.Post();

    const auto sent = ReadJson<BigQueryEventData>(event);
    EXPECT_EQ(sent->EventId, "app-loading-time");
    EXPECT_EQ(sent->P1, "Home");
    EXPECT_EQ(sent->Data, R"({"bT":"Release","a":12.5,"sC":0,"m":0,"hLc30":0,"hLc70":0,"sD":0,"qS":null,"oV":null,)"
                          R"("bN":null,"dM":null,"iFl":true})")
        << "The other members have their default values.";
}

}

}
