#include "Base/FillMembers.h"
#include "Base/Hash.h"
#include "Base/RepositoryFiles.h"
#include "Base/Testing.h"
#include "Host.Qt/QtHttp.h"
#include "Host/BuildSettings.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/MemoryFiles.h"
#include "LocalServer/AuthoredConfiguration.h"
#include "LocalServer/GameServer.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendInitializationConfigProvider.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/CdnItemConfigsProvider.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

#include <QtTest/QTest>

#include <fstream>

namespace LocalServer
{

using namespace Tovrask::Bravadon;
using Networking::ApiClient;
using Networking::ApiRequestException;

// The real client asks the real server, over a real connection.
class GameServerTest : public Base::SteppedTest
{
protected:
    Host::Platform platform{std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<Host::QtHttp>(),
        std::make_unique<Host::Testing::FakeDevice>()};

    GameServerTest() { SetSalt("one"); }

    static void SetSalt(const std::string& salt)
    {
        const auto settings = Base::New<Host::BuildSettings>();
        settings->requestSalt = salt;
        Host::BuildSettings::SetCurrent(settings);
    }

    template<class T>
    auto Get(const Base::Task<T>& task)
    {
        EXPECT_TRUE(QTest::qWaitFor([&] { return Step(), task.IsComplete(); }, 10'000));
        return task.Result();
    }

    GameServer server{*platform.files};
    const Networking::ApiClientInfo clientInfo{
        .UserAgentName = "Game", .Uid = "../7 &", .ServerBaseUrl = server.Address()};
    ApiClient client{clientInfo, true};
    const Networking::ApiRequestParameters configuration{.Endpoint = "/rest/apps/fnw/bravadon/v3/config"};
};

TEST_F(GameServerTest, OffersTheConfigurationAndItsItems)
{
    BackendConfigs::CdnItemConfigs tables;
    tables.CoinReplacementAmountList.Resize(20'000); // 300 KB and more.
    for (auto& row : tables.CoinReplacementAmountList)
        row = Base::New<BackendConfigs::CoinReplacementAmountRow>();
    server.PublishItem("BRAVADON_COIN_REPLACEMENT_AMOUNT", WriteJson(tables.CoinReplacementAmountList));
    server.PublishItem("BRAVADON_VAULT", R"({"e": true})");

    Logic::BackendInitializationConfigProvider configurations(clientInfo);
    const auto config = Get(configurations.GetAsync());
    EXPECT_GT(config->ServerTime, Base::DateTime::UtcNow().AddMinutes(-1));
    Logic::CdnItemConfigsProvider provider(clientInfo, config->CdnItemConfigurations);
    const auto loaded = Get(provider.LoadAsync());
    EXPECT_EQ(loaded->CoinReplacementAmountList.size(), 20'000u);
    EXPECT_TRUE(loaded->VaultConfig->Enabled);
}

TEST_F(GameServerTest, AlwaysHasASeason)
{
    Tovrask::AssetBundles::AssetStore assets(Config::AssetKinds(),
        [](const std::string& guid)
        {
            std::ifstream file(Base::FindInRepository("content/" + guid + ".json"));
            return std::string(std::istreambuf_iterator<char>(file), {});
        });
    OfferAuthoredConfiguration(server, assets.Load<BackendConfigs::CdnItemConfigs>("server/Tables"),
        assets.Load<BackendConfigs::BackendInitializationConfig>("server/Configuration"));

    Logic::BackendInitializationConfigProvider configurations(clientInfo);
    const auto config = Get(configurations.GetAsync());
    const int64_t now = Base::DateTime::UtcNow().UnixMilliseconds();
    EXPECT_LE(config->RankedSeasonConfiguration->StartDateAsLong, now);
    EXPECT_GT(config->RankedSeasonConfiguration->EndDateAsLong, now);
    EXPECT_GT(config->ConfigTk->DungeonCycleConfiguration->EndDate, Base::DateTime::UtcNow());

    Logic::CdnItemConfigsProvider provider(clientInfo, config->CdnItemConfigurations);
    EXPECT_FALSE(Get(provider.LoadAsync())->SpecialOffersConfig->Offers.empty());
}

TEST_F(GameServerTest, AConfigurationWithoutTheServersStateIsNone)
{
    server.configuration->ServerStatus = nullptr;
    Logic::BackendInitializationConfigProvider configurations(clientInfo);
    EXPECT_THROW(Get(configurations.GetAsync()), ApiRequestException);
}

TEST_F(GameServerTest, RefusesWhoCannotSign)
{
    SetSalt("two");
    const auto task = client.GetResponseAsync(configuration);
    SetSalt("one");
    EXPECT_THROW(Get(task), ApiRequestException);
    EXPECT_EQ(client.ResponseStatusCode(), 403);
    EXPECT_EQ(Get(client.GetResponseAsync({.Endpoint = "/rest/gabbleCrew/v1/ping"})), "v1");
}

TEST_F(GameServerTest, KeepsThePlayer)
{
    Networking::UserStateSchemaRequest state;
    Base::FillMembers(state);
    const auto response = Get(client.PostAsync<Networking::UserStateSchemaResponse>(
        {.Endpoint = "/rest/apps/fnw/bravadon/v3/users"}, state, {}, Storage::BackendDocuments));
    EXPECT_EQ(response->ResponseCode, Networking::BackendUserStateResponseCodes::Ok);
    EXPECT_EQ(platform.files->Read("server/players/" + Base::Sha1("../7 &") + ".json"),
        WriteJson(&state, Storage::BackendDocuments));
}

TEST_F(GameServerTest, CanHaveTrouble)
{
    const std::tuple<const char*, Trouble, int> cases[] = {
        {"refuses", {.status = 500}, 500},
        {"cuts off", {.cutsOff = true}, 0},
        {"sends damaged answers", {.damagesBody = true}, 0},
    };
    for (const auto& [name, trouble, code] : cases)
    {
        server.trouble = trouble;
        try
        {
            Get(client.GetResponseAsync(configuration));
            ADD_FAILURE() << name;
        }
        catch (const ApiRequestException& error)
        {
            EXPECT_EQ(error.ErrorCode(), code) << name;
        }
    }

    server.trouble = {.delay = Base::TimeSpan::FromSeconds(1.2)};
    auto impatient = configuration;
    impatient.Timeout = Base::TimeSpan::FromSeconds(1);
    EXPECT_THROW(Get(client.GetResponseAsync(impatient)), Networking::ApiTimeoutException);
    server.trouble = {.delay = Base::TimeSpan::FromSeconds(0.1)};
    EXPECT_NE(Get(client.GetResponseAsync(configuration)), "");
}

}
