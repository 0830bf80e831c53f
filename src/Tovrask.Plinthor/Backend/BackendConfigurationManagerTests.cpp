#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"

namespace Tovrask::Plinthor
{

namespace
{

// In the documents, "cC" is the player's country, and "cUL" is the highest number of coupons.
class BackendConfigurationManagerTest : public Testing::PlinthorTest
{
protected:
    std::string received;

    // Throws for the country "XX".
    Subscription SubscribeToCountry(BackendConfigurationManager& manager)
    {
        return manager.RegisterAndTriggerConfigurationChanged<Ud>(
            [this](const Ud& user)
            {
                received += user.CountryCode + " ";
                if (user.CountryCode == "XX")
                    throw NotSupportedException("no such country");
            });
    }

    Subscription SubscribeToCouponLimit(BackendConfigurationManager& manager)
    {
        return manager.RegisterAndTriggerConfigurationChanged<Ext>(
            [this](const Ext& ext) { received += std::to_string(ext.CouponCountRedeemLimit) + " "; });
    }
};

TEST_F(BackendConfigurationManagerTest, SubscribersGetEachDocumentInOrder)
{
    const Subscription country = SubscribeToCountry(backendConfiguration);
    const Subscription coupons = SubscribeToCouponLimit(backendConfiguration);
    const Subscription end =
        backendConfiguration.OnNewConfigurationDownload.Subscribe([this] { received += "(end of document) "; });
    EXPECT_FALSE(backendConfiguration.Ready());
    EXPECT_EQ(received, "") << "There is no document yet.";

    activity.Tell("_OnFreshGridDataDownload", R"({"cC":"FI","cUL":1})");
    activity.Tell("_OnFreshGridDataDownload", R"({"cC":"SE","cUL":2})");
    // A worker is still parsing when another subscriber to the country is added.
    const Subscription secondCountry = SubscribeToCountry(backendConfiguration);
    Advance(0.1);
    EXPECT_EQ(received, "FI FI 1 (end of document) SE SE 2 (end of document) ")
        << "Both subscribers to the country get both documents.";
    EXPECT_TRUE(backendConfiguration.Ready());
}

TEST_F(BackendConfigurationManagerTest, LateSubscriberGetsTheNewestDocumentAtOnce)
{
    // From the first subscription on, the manager keeps the newest limit for later subscribers.
    const Subscription first = SubscribeToCouponLimit(backendConfiguration);
    Download(R"({"cUL":1})");
    Download(R"({"cUL":2})");
    received.clear();
    const Subscription late = SubscribeToCouponLimit(backendConfiguration);
    EXPECT_EQ(received, "2 ");
}

TEST_F(BackendConfigurationManagerTest, StartsWithTheDocumentOfTheLastRun)
{
    activity.answers["loadGridData"] = R"({"cC":"FI"})";
    BackendConfigurationManager manager(gridPlugin);
    const Subscription country = SubscribeToCountry(manager);
    EXPECT_EQ(received, "FI ");
}

TEST_F(BackendConfigurationManagerTest, AnErrorWhileSubscribingReachesTheCaller)
{
    activity.answers["loadGridData"] = R"({"cC":"XX"})"; // a country for which the subscriber throws
    BackendConfigurationManager manager(gridPlugin);
    EXPECT_THROW(static_cast<void>(SubscribeToCountry(manager)), NotSupportedException);
}

TEST_F(BackendConfigurationManagerTest, FaultySubscriberDoesNotStopTheOthers)
{
    const Subscription faulty = SubscribeToCountry(backendConfiguration);
    const Subscription coupons = SubscribeToCouponLimit(backendConfiguration);

    Download(R"({"cC":"XX","cUL":3})"); // a country for which the subscriber throws
    EXPECT_EQ(received, "XX 3 ");
    EXPECT_EQ(TakeReport(), "NotSupportedException: no such country");
}

TEST_F(BackendConfigurationManagerTest, AnErrorOfASubscriberIsSentToAnalytics)
{
    const BigQueryManager analytics(bigQueryPlugin, backendConfiguration);
    const Subscription faulty = SubscribeToCountry(backendConfiguration);
    Download(R"({"cC":"XX"})"); // a country for which the subscriber throws
    EXPECT_EQ(TakeReport(), "NotSupportedException: no such country");
    const char* event = R"("eid":"apply-error","p1":"grid","p2":"NotSupportedException: no such country")";
    EXPECT_NE(activity.TakeCalls().find(event), std::string::npos) << "In analytics, \"grid\" is the document's name.";
}

TEST_F(BackendConfigurationManagerTest, InvalidValuesAreSkipped)
{
    const BigQueryManager analytics(bigQueryPlugin, backendConfiguration);
    const Subscription country = SubscribeToCountry(backendConfiguration);
    const Subscription coupons = SubscribeToCouponLimit(backendConfiguration);

    Download(R"({"cC":"FI","cUL":"many"})");
    EXPECT_EQ(received, "FI ") << "\"many\" is not a number.";
    EXPECT_NE(activity.TakeCalls().find(R"("eid":"parse-error","p1":"grid")"), std::string::npos)
        << "The error is sent to analytics, where \"grid\" is the document's name.";

    received.clear();
    Download("nonsense");
    EXPECT_EQ(received, "");
    Download(R"({"cC":"FI","cUL":4})");
    EXPECT_EQ(received, "FI 4 ") << "A later valid document still arrives.";
}

}

}
