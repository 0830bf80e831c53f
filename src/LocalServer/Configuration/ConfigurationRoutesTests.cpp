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

TEST_F(ConfigurationRoutesTest, TheGameLoadsPublishedTables)
{
    constexpr size_t ManyRows = 20'000; // Large tables must arrive complete, too.
    BackendConfigs::CdnItemConfigs tables;
    tables.CoinReplacementAmountList.Resize(ManyRows);
    for (auto& row : tables.CoinReplacementAmountList)
        row = Base::New<BackendConfigs::CoinReplacementAmountRow>();
    routes.PublishItem("BRAVADON_COIN_REPLACEMENT_AMOUNT", WriteJson(tables.CoinReplacementAmountList));
    routes.PublishItem("BRAVADON_VAULT", R"({"e": true})"); // "e" is the key of Enabled.

    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    Logic::CdnItemConfigsProvider provider(ClientInfo(), Get(configurations.GetAsync())->CdnItemConfigurations);
    const auto loaded = Get(provider.LoadAsync());
    EXPECT_EQ(loaded->CoinReplacementAmountList.size(), ManyRows);
    EXPECT_TRUE(loaded->VaultConfig->Enabled);
}

TEST_F(ConfigurationRoutesTest, TheConfigurationContainsTheServerTime)
{
    const Base::DateTime now = Base::DateTime::UtcNow(); // Comes first, because the answer corrects this clock.
    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    const auto serverTime = Get(configurations.GetAsync())->ServerTime;
    EXPECT_GT(serverTime, now.AddMinutes(-1));
    EXPECT_LT(serverTime, now.AddMinutes(1));
}

TEST_F(ConfigurationRoutesTest, TablesOfTheContentFolderArePublished)
{
    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    Logic::CdnItemConfigsProvider provider(ClientInfo(), Get(configurations.GetAsync())->CdnItemConfigurations);
    EXPECT_FALSE(Get(provider.LoadAsync())->SpecialOffersConfig->Offers.empty())
        << "content/server/Tables.json contains special offers.";
}

TEST_F(ConfigurationRoutesTest, ARankedSeasonAndADungeonAreAlwaysRunning)
{
    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    for (const int days : {0, 31, 365})
    {
        SCOPED_TRACE(Base::Format("{0} days later", days));
        PassTime(Base::TimeSpan::FromDays(days));
        const auto config = Get(configurations.GetAsync());
        const Base::DateTime now = Base::DateTime::UtcNow();
        EXPECT_LE(config->RankedSeasonConfiguration->StartDateAsLong, now.UnixMilliseconds());
        EXPECT_GT(config->RankedSeasonConfiguration->EndDateAsLong, now.UnixMilliseconds());
        EXPECT_LE(config->ConfigTk->DungeonCycleConfiguration->StartDate, now);
        EXPECT_GT(config->ConfigTk->DungeonCycleConfiguration->EndDate, now);
    }
}

TEST_F(ConfigurationRoutesTest, WithoutServerTimeTheDeviceClockCounts)
{
    server->tellsTime = false;
    deviceIsAhead = Base::TimeSpan::FromDays(30);
    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    EXPECT_EQ(Get(configurations.GetAsync())->ServerTime->Year(), Base::DateTime::UtcNow().Year())
        << "The missing time must not be read as 1970.";
    EXPECT_EQ(Base::DateTime::UtcNow(), Base::Clock::DeviceUtcNow()) << "The game uses the date of the device.";

    deviceIsAhead = {};
    EXPECT_EQ(Base::DateTime::UtcNow(), Base::Clock::DeviceUtcNow())
        << "When the player corrects the date, the game must not need a restart.";
}

TEST_F(ConfigurationRoutesTest, AConfigurationWithoutServerStatusIsRefused)
{
    routes.configuration->ServerStatus = nullptr;
    Logic::BackendInitializationConfigProvider configurations(ClientInfo());
    EXPECT_THROW(Get(configurations.GetAsync()), Networking::ApiRequestException);
}

}
