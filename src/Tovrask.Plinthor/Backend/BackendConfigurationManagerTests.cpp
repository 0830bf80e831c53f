#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"

namespace Tovrask::Plinthor
{

namespace
{

class BackendConfigurationManagerTest : public Testing::PlinthorTest
{
protected:
    std::string heard;

    // Writes down the country of each user, and fails for "XX".
    Subscription ListenForCountry(BackendConfigurationManager& manager)
    {
        return manager.RegisterAndTriggerConfigurationChanged<Ud>(
            [this](const Ud& user)
            {
                heard += user.CountryCode + " ";
                if (user.CountryCode == "XX")
                    throw NotSupportedException("no such country");
            });
    }

    Subscription ListenForCouponLimit(BackendConfigurationManager& manager)
    {
        return manager.RegisterAndTriggerConfigurationChanged<Ext>(
            [this](const Ext& ext) { heard += std::to_string(ext.CouponCountRedeemLimit) + " "; });
    }
};

TEST_F(BackendConfigurationManagerTest, TellsEverybodyOfEachDocumentInTurn)
{
    const Subscription country = ListenForCountry(backendConfiguration);
    const Subscription coupons = ListenForCouponLimit(backendConfiguration);
    const Subscription end = backendConfiguration.OnNewConfigurationDownload.Subscribe([this] { heard += "| "; });
    EXPECT_FALSE(backendConfiguration.Ready());
    EXPECT_EQ(heard, "");

    activity.Tell("_OnFreshGridDataDownload", R"({"cC":"FI","cUL":1})");
    activity.Tell("_OnFreshGridDataDownload", R"({"cC":"SE","cUL":2})");
    // The second listener is added while a worker is still parsing.
    const Subscription second = ListenForCountry(backendConfiguration);
    Advance(0.1);
    EXPECT_EQ(heard, "FI FI 1 | SE SE 2 | ");

    heard.clear();
    const Subscription late = ListenForCouponLimit(backendConfiguration);
    EXPECT_EQ(heard, "2 ");
}

TEST_F(BackendConfigurationManagerTest, KnowsTheDocumentOfTheLastRun)
{
    activity.answers["loadGridData"] = R"({"cC":"FI"})";
    BackendConfigurationManager manager(gridPlugin);
    const Subscription country = ListenForCountry(manager);
    EXPECT_EQ(heard, "FI ");

    activity.answers["loadGridData"] = R"({"cC":"XX"})";
    BackendConfigurationManager other(gridPlugin);
    EXPECT_THROW(static_cast<void>(ListenForCountry(other)), NotSupportedException);
}

TEST_F(BackendConfigurationManagerTest, OneFaultStopsNobodyElse)
{
    const BigQueryManager analytics(bigQueryPlugin, backendConfiguration);
    const Subscription failing = ListenForCountry(backendConfiguration);
    const Subscription coupons = ListenForCouponLimit(backendConfiguration);

    Download(R"({"cC":"XX","cUL":3})");
    EXPECT_EQ(heard, "XX 3 ");
    EXPECT_EQ(TakeReport(), "NotSupportedException: no such country");
    EXPECT_NE(activity.TakeCalls().find(R"("eid":"apply-error","p1":"grid","p2":"NotSupportedException: no such)"),
        std::string::npos);

    heard.clear();
    Download(R"({"cC":"FI","cUL":"many"})");
    EXPECT_EQ(heard, "FI ");
    EXPECT_NE(activity.TakeCalls().find(R"("eid":"parse-error","p1":"grid")"), std::string::npos);

    heard.clear();
    Download("nonsense");
    EXPECT_EQ(heard, "");
    Download(R"({"cC":"FI","cUL":4})");
    EXPECT_EQ(heard, "FI 4 ");
}

}

}
