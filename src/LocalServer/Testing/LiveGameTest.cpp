/*
 * Sets up the game for a test: it loads the configuration through the game's own providers, gives
 * each product a store price and adds a player. A test can call LoadConfiguration again to fetch
 * what the server offers by then.
 */
#include "LocalServer/Testing/LiveGameTest.h"

#include "Base/TestTimeZone.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendInitializationConfigProvider.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/CdnItemConfigsProvider.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"

namespace LocalServer::Testing
{

using namespace Base;
using namespace Tovrask::Bravadon::Logic;

LiveGameTest::LiveGameTest() : AuthoredRules(platform)
{
    LoadConfiguration();
    for (const auto* product : application.Catalogs.IapsCatalog->entries)
        application.StoreInfo.StoreIapPacks.push_back({.Id = product->id, .FormattedPrice = "$1", .Price = 1});

    AddPlayer();
}

void LiveGameTest::LoadConfiguration()
{
    BackendInitializationConfigProvider firstAnswer(ClientInfo());
    const auto configuration = Get(firstAnswer.GetAsync());
    // The first answer says which tables to load, so it must have arrived before this provider is
    // built.
    CdnItemConfigsProvider tables(ClientInfo(), configuration->CdnItemConfigurations);
    application.Configurations.InitializationConfig = configuration;
    application.Configurations.ApplyCdnItemConfigs(Get(tables.LoadAsync()));
}

// The full name is needed, because the short one would find this method itself.
void LiveGameTest::ReachPrestige(int points) { Tovrask::Bravadon::Logic::ReachPrestige(application, user, points); }

int LiveGameTest::Balance(std::string_view currencyId) const { return GetCurrencyBalance(*player, currencyId); }

void LiveGameTest::SetZone(const char* zone) { TestTimeZone::Set(zone); }

}
