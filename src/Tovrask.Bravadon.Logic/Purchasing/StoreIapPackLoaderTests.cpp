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

using StoreIapPackLoaderTest = Host::Testing::HostTest;

TEST_F(StoreIapPackLoaderTest, RequestsPricesUntilTheStoreAnswers)
{
    Native::AndroidInterface::Testing::FakeActivity activity;
    activity.answers["isStoreAvailable"] = true;
    Nimbrel::StorePlugin store;
    ApplicationEvents::ApplicationEventsDispatcher events(platform.events);
    Config::IapCatalogEntry gems;
    gems.id = "gems";
    Config::IapsCatalog catalog;
    catalog.entries = {&gems};
    const auto requestsPricesAtResume = [&]
    {
        activity.TakeCalls(); // removes the former calls
        platform.events.SetPaused(true);
        platform.events.SetPaused(false);
        return activity.TakeCalls().find("gems") != std::string::npos;
    };

    Data::StoreInfo info;
    const StoreIapPackLoader loader(store, catalog, info, events);
    EXPECT_TRUE(requestsPricesAtResume());
    EXPECT_TRUE(requestsPricesAtResume()) << "The store has still not answered.";

    const std::vector<Store::StoreIapPack> answer = {{.Id = "gems", .FormattedPrice = "$1", .Price = 1}};
    activity.Tell("_OnStoreDataLoad", WriteJson(answer));
    EXPECT_EQ(Need(info.GetStoreIapPack("gems")).FormattedPrice, "$1");
    EXPECT_FALSE(requestsPricesAtResume());
}

}

}
