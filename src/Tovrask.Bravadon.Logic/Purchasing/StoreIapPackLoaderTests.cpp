#include "Tovrask.Bravadon.Logic/Purchasing/StoreIapPackLoader.h"

#include "Host/Testing/HostTest.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

class StoreIapPackLoaderTest : public Host::Testing::HostTest
{
protected:
    // Returns the calls to the store that this causes.
    std::string PauseAndResumeApp()
    {
        activity.TakeCalls(); // removes the former calls
        platform.events.SetPaused(true);
        platform.events.SetPaused(false);
        return activity.TakeCalls();
    }

    static bool ContainRequestForGems(const std::string& calls) { return calls.find("gems") != calls.npos; }

    Native::AndroidInterface::Testing::FakeActivity activity;
};

TEST_F(StoreIapPackLoaderTest, RequestsPricesUntilTheStoreAnswers)
{
    activity.answers["isStoreAvailable"] = true;
    Nimbrel::StorePlugin store;
    ApplicationEvents::ApplicationEventsDispatcher events(platform.events);
    Config::IapCatalogEntry gems;
    gems.id = "gems";
    Config::IapsCatalog catalog;
    catalog.entries = {&gems};
    Data::StoreInfo info;
    const StoreIapPackLoader loader(store, catalog, info, events);

    // Each time the app resumes, the prices are requested again.
    EXPECT_TRUE(ContainRequestForGems(PauseAndResumeApp()));
    EXPECT_TRUE(ContainRequestForGems(PauseAndResumeApp())) << "The store has still not answered.";

    const std::vector<Store::StoreIapPack> answer = {{.Id = "gems", .FormattedPrice = "$1", .Price = 1}};
    activity.Tell("_OnStoreDataLoad", WriteJson(answer));
    EXPECT_EQ(Need(info.GetStoreIapPack("gems")).FormattedPrice, "$1");
    EXPECT_FALSE(ContainRequestForGems(PauseAndResumeApp()));
}

}

}
