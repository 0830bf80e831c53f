#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

const std::string Products = "com.fennickworks.glimmerfall.";

struct PurchaseTest : Testing::LiveGameTest
{
    PurchaseTest()
    {
        purchases.ReadyToDeliverPurchases = true;
        subscriptions.push_back(purchases.OnBuySuccess.Subscribe([this](auto outcome) { bought = outcome; }));
        subscriptions.push_back(purchases.OnBuyError.Subscribe([this](auto outcome) { failed = outcome; }));
    }

    // Whether the game confirms it.
    bool Complete(const std::string& product, const std::string& transaction = "")
    {
        activity.Tell(
            "_OnBuyComplete", Format(R"({{"id": "{0}", "transactionId": "{1}"}})", Products + product, transaction));
        return HasConfirmed();
    }

    bool HasConfirmed()
    {
        Advance(0.2);
        return activity.TakeCalls().find("confirmPurchaseProcessed") != std::string::npos;
    }

    Tovrask::Native::AndroidInterface::Testing::FakeActivity activity;
    Tovrask::Nimbrel::StorePlugin store;
    InAppPurchaseHandlerFactory purchases{application, user, store};
    InAppPurchaseHandlerFactory::Outcome bought, failed;
    Subscriptions subscriptions;
    const int gems = Balance("PremiumCurrency");
    const int gold = Balance("SoftCurrency");
};

TEST_F(PurchaseTest, GemsWaitForTheStartComeWithTheirTokensAndComeOnce)
{
    purchases.ReadyToDeliverPurchases = false;
    EXPECT_FALSE(Complete("gems.pack_005", "t1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gems);

    purchases.ReadyToDeliverPurchases = true;
    EXPECT_TRUE(HasConfirmed());
    EXPECT_EQ(As<CurrencyPurchaseData>(bought)->CurrencyList.size(), 2u);
    EXPECT_TRUE(Complete("gems.pack_005", "t1"));
    EXPECT_EQ(Balance("PremiumCurrency"), gems + 240);
    EXPECT_EQ(Balance("TokenCurrency"), 15);

    application.Configurations.InitializationConfig->ConfigTk = nullptr;
    EXPECT_TRUE(Complete("gems.pack_005", "t2"));
    EXPECT_EQ(Balance("TokenCurrency"), 15);
    EXPECT_EQ(player->Statistics->IapStatistics->IapPurchases.size(), 2u);
}

}

}
