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
    void PauseAndResumeApp()
    {
        activity.TakeCalls(); // removes the former calls
        platform.events.SetPaused(true);
        platform.events.SetPaused(false);
        callsSincePause = activity.TakeCalls();
    }

    bool WasPriceOfGemsRequested() const { return callsSincePause.find("gems") != callsSincePause.npos; }

    Native::AndroidInterface::Testing::FakeActivity activity;

private:
    std::string callsSincePause;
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

    PauseAndResumeApp();
    EXPECT_TRUE(WasPriceOfGemsRequested());
    PauseAndResumeApp();
    EXPECT_TRUE(WasPriceOfGemsRequested()) << "The store has still not answered.";

    const std::vector<Store::StoreIapPack> answer = {{.Id = "gems", .FormattedPrice = "$1", .Price = 1}};
    activity.Tell("_OnStoreDataLoad", WriteJson(answer));
    EXPECT_EQ(Need(info.GetStoreIapPack("gems")).FormattedPrice, "$1");
    PauseAndResumeApp();
    EXPECT_FALSE(WasPriceOfGemsRequested());
}

}

}
