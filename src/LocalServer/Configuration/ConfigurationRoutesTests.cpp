#include "LocalServer/Configuration/ConfigurationRoutes.h"

#include "Base/Clock.h"
#include "LocalServer/Testing/ServerTest.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendInitializationConfigProvider.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/CdnItemConfigsProvider.h"

namespace LocalServer
{

using namespace Tovrask::Bravadon;

class ConfigurationRoutesTest : public Testing::ServerTest
{
protected:
    ConfigurationRoutes& routes = server->Feature<ConfigurationRoutes>();
};

TEST_F(ConfigurationRoutesTest, OffersTheConfigurationAndItsItems)
{
    BackendConfigs::CdnItemConfigs tables;
    tables.CoinReplacementAmountList.Resize(20'000); // makes the table larger than 300 KB
    for (auto& row : tables.CoinReplacementAmountList)
        row = Base::New<BackendConfigs::CoinReplacementAmountRow>();
    routes.PublishItem("BRAVADON_COIN_REPLACEMENT_AMOUNT", WriteJson(tables.CoinReplacementAmountList));
    routes.PublishItem("BRAVADON_VAULT", R"({"e": true})");

    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    const auto config = Get(configurations.GetAsync());
    EXPECT_GT(config->ServerTime, Base::DateTime::UtcNow().AddMinutes(-1));
    Logic::CdnItemConfigsProvider provider(ClientInfo(), config->CdnItemConfigurations);
    const auto loaded = Get(provider.LoadAsync());
    EXPECT_EQ(loaded->CoinReplacementAmountList.size(), 20'000u);
    EXPECT_TRUE(loaded->VaultConfig->Enabled);
}

TEST_F(ConfigurationRoutesTest, AlwaysHasASeason)
{
    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    const auto config = Get(configurations.GetAsync());
    const int64_t now = Base::DateTime::UtcNow().UnixMilliseconds();
    EXPECT_LE(config->RankedSeasonConfiguration->StartDateAsLong, now);
    EXPECT_GT(config->RankedSeasonConfiguration->EndDateAsLong, now);
    EXPECT_GT(config->ConfigTk->DungeonCycleConfiguration->EndDate, Base::DateTime::UtcNow());

    Logic::CdnItemConfigsProvider provider(ClientInfo(), config->CdnItemConfigurations);
    EXPECT_FALSE(Get(provider.LoadAsync())->SpecialOffersConfig->Offers.empty());
}

TEST_F(ConfigurationRoutesTest, WhoeverPlaysAloneNeedsNoRestartOnceTheDevicesDateIsRight)
{
    server->tellsTime = false;
    deviceIsAhead = Base::TimeSpan::FromDays(30);
    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    EXPECT_EQ(Get(configurations.GetAsync())->ServerTime->Year(), Base::DateTime::UtcNow().Year());
    EXPECT_EQ(Base::DateTime::UtcNow(), Base::Clock::DeviceUtcNow());

    deviceIsAhead = {};
    EXPECT_EQ(Base::DateTime::UtcNow(), Base::Clock::DeviceUtcNow());
}

TEST_F(ConfigurationRoutesTest, AConfigurationWithoutTheServersStateIsNone)
{
    routes.configuration->ServerStatus = nullptr;
    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    EXPECT_THROW(Get(configurations.GetAsync()), Networking::ApiRequestException);
}

}
