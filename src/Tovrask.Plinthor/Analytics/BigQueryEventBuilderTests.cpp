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

TEST_F(AnalyticsTest, WritesWhatIsSet)
{
    const TestTimeZone berlin("CET-1");
    http.reachability = Host::Reachability::MobileData;
    analytics.SetSessionId(12);
    BigQueryEventBuilder::Create("shop", "click", true).SetP1("").SetP3(0).SetCustomData(R"({"k":1})").Add();
    EXPECT_EQ(activity.TakeCalls(),
        R"(addBqEvent({"gid":"shop","eid":"click","p1":"","p3":0,"data":"{\"k\":1}","wifi":1,"rts":1894708800000,"rtzo":3600000,"usid":12,"oDE":false,"immediate":false}))");

    Step();
    BigQueryEventBuilder::Create("", "", true).SetImmediate(true).Add();
    EXPECT_EQ(activity.TakeCalls(),
        R"(addBqEvent({"gid":"","eid":"","wifi":1,"rts":1894708800016,"rtzo":3600000,"usid":12,"oDE":false,"immediate":true}))");
}

TEST_F(AnalyticsTest, OnlyGroupsThatTheBackendWantsAreSent)
{
    const auto send = [this](const char* group)
    {
        BigQueryEventBuilder::Create(group, "x").SetP1("y").Add();
        return !activity.TakeCalls().empty();
    };
    EXPECT_FALSE(send("shop"));

    Download(R"({"activeEventGroups":["shop"," ",""," b"]})");
    EXPECT_TRUE(send("shop"));
    EXPECT_TRUE(send(" b"));
    EXPECT_FALSE(send("b"));
    EXPECT_FALSE(send("Shop"));
    EXPECT_FALSE(send(""));

    Download("{}");
    EXPECT_FALSE(send("shop"));
}

TEST_F(AnalyticsTest, PerformanceTravelsAsCustomData)
{
    Download(R"({"activeEventGroups":["performance"]})");
    std::string event;
    const auto subscription = analytics.OnAddEvent.Subscribe([&](const std::string& json) { event = json; });
    const auto data = New<AppLoadingPerformanceData>();
    data->A = 12.5;
    data->IFl = true;
    PerformanceAppLoadingTime{.StateId = "Home", .Data = data}.Post();
    const auto sent = ReadJson<BigQueryEventData>(event);
    EXPECT_EQ(sent->EventId, "app-loading-time");
    EXPECT_EQ(sent->P1, "Home");
    EXPECT_EQ(sent->Data, R"({"bT":"Release","a":12.5,"sC":0,"m":0,"hLc30":0,"hLc70":0,"sD":0,"qS":null,"oV":null,)"
                          R"("bN":null,"dM":null,"iFl":true})");
}

}

}
