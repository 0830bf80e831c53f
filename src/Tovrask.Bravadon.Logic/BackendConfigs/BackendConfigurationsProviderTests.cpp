#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"

#include "Base/Clock.h"
#include "Base/Hash.h"
#include "Host/BuildSettings.h"
#include "Tovrask.Bravadon.BackendConfigs/BravadonBackendConfiguration.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Plinthor/Testing/PlinthorTest.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

class BackendConfigurationsProviderTest : public Plinthor::Testing::PlinthorTest
{
protected:
    using Status = BackendInitializationStatus;

    BackendConfigurationsProviderTest()
    {
        const auto settings = New<Host::BuildSettings>();
        settings->requestSalt = "salt";
        Host::BuildSettings::SetCurrent(settings);
    }

    std::string CoinsItem() const
    {
        return R"({"t": "BRAVADON_COIN_REPLACEMENT_AMOUNT", "u": "http://cdn/coins", "sha": ")" + Sha256(coins) +
               R"("})";
    }

    std::string coins = R"([{"cR": "rare", "cs": 5}])";
    std::string initialization = R"({"sS": {"sS": "ok"}, "cIsCs": [)" + CoinsItem() + "]}";
    std::string ping = "v1";
    BackendConfigurationsProvider provider{backendConfiguration, {.ServerBaseUrl = "http://server"}};

    // Answers requests as the server does, for the given time.
    void Serve(double seconds)
    {
        for (int frame = 0; frame < seconds * 60; ++frame)
        {
            for (const auto& request : http.requests)
            {
                const std::string& body = request.url.find("/ping") != std::string::npos     ? ping
                                          : request.url.find("/config") != std::string::npos ? initialization
                                                                                             : coins;
                request.answer.SetResult({.status = 200, .body = body});
            }
            Step();
        }
    }

    Status Load()
    {
        const auto task = provider.LoadBackendConfigsAsync();
        Serve(11);
        return task.Result();
    }
};

TEST_F(BackendConfigurationsProviderTest, LoadsOneAfterTheOther)
{
    std::string heard;
    const auto grid = provider.OnGridConfigUpdated.Subscribe([&] { heard += "grid "; });
    const auto first = provider.OnInitializationConfigUpdated.Subscribe([&] { heard += "initialization "; });
    const auto all = provider.OnAllCdnItemsLoaded.Subscribe([&] { heard += "tables "; });

    const auto loading = provider.LoadBackendConfigsAsync();
    const auto next = provider.LoadBackendConfigsAsync();
    Serve(3);
    EXPECT_EQ(heard, "") << "the device still waits for its configuration";
    Download(R"({"uH": "me"})");
    EXPECT_TRUE(provider.ReloadConfigurationsRequired());
    Serve(1);
    EXPECT_EQ(heard, "grid initialization tables grid initialization tables ");
    EXPECT_EQ(loading.Result(), Status::Initialized);
    EXPECT_EQ(next.Result(), Status::Initialized);
    EXPECT_EQ(provider.GridConfig()->UserHash, "me");
    EXPECT_EQ(provider.CdnItemConfigs()->CoinReplacementAmountList[0]->Amount, 5);
    EXPECT_FALSE(provider.ReloadConfigurationsRequired());
}

TEST_F(BackendConfigurationsProviderTest, WantsToBeLoadedAgainOnceWhenWhatItToldOfEnds)
{
    Download(R"({"uH": "me"})");
    for (const char* running : {R"("cTk": {"dCC": {"eD": {0}}})", R"("sC": {"sD": 1, "eD": {0}})"})
    {
        const int64_t end = DateTime::UtcNow().AddSeconds(15).UnixMilliseconds();
        initialization = R"({"sS": {"sS": "ok"}, )" + std::string(running) + "}";
        initialization.replace(initialization.find("{0}"), 3, std::to_string(end));
        Load();
        EXPECT_FALSE(provider.ReloadConfigurationsRequired()) << running;
        Serve(5);
        EXPECT_TRUE(provider.ReloadConfigurationsRequired()) << running;
        Load();
        EXPECT_FALSE(provider.ReloadConfigurationsRequired()) << "The backend has no new configuration.";
    }
}

TEST_F(BackendConfigurationsProviderTest, TheGameGoesByTheBackendsTime)
{
    Download("{}");
    const auto load = [&](DateTime serverTime)
    {
        initialization = R"({"sS": {"sS": "ok"}, "sT": )" + std::to_string(serverTime.UnixMilliseconds()) + "}";
        Load();
    };
    const DateTime now = DateTime::UtcNow();
    load(now);
    EXPECT_LT(DateTime::UtcNow() - now, TimeSpan::FromSeconds(11.1)) << "The clock was right before.";
    EXPECT_EQ(DateTime::UtcNow(), Clock::DeviceUtcNow());

    load(DateTime::UtcNow().AddDays(-30));
    EXPECT_NEAR((Clock::DeviceUtcNow() - DateTime::UtcNow()).TotalDays(), 30, 0.001);
    load(Clock::DeviceUtcNow());
    EXPECT_NEAR((Clock::DeviceUtcNow() - DateTime::UtcNow()).TotalSeconds(), 0, 1);
}

TEST_F(BackendConfigurationsProviderTest, WantsToBeLoadedAgainWhenANewerConfigurationComesMeanwhile)
{
    Download(R"({"uH": "old"})");
    const auto loading = provider.LoadBackendConfigsAsync();
    Download(R"({"uH": "new"})");
    Serve(1);
    EXPECT_EQ(loading.Result(), Status::Initialized);
    EXPECT_TRUE(provider.ReloadConfigurationsRequired());
    Load();
    EXPECT_FALSE(provider.ReloadConfigurationsRequired());
}

TEST_F(BackendConfigurationsProviderTest, SaysWhyTheGameCannotGoOn)
{
    EXPECT_EQ(Load(), Status::CriticalError) << "No configuration arrived in ten seconds.";
    http.reachability = Host::Reachability::None;
    EXPECT_EQ(Load(), Status::NoConnection);

    http.reachability = Host::Reachability::LocalNetwork;
    Download("{}");
    const std::tuple<const char*, std::string, Status> cases[] = {
        {"maintenance", R"({"sS": {"sS": "maintenance"}})", Status::Maintenance},
        {"too old", R"({"sS": {"sS": "ok", "rU": true}})", Status::RequiresVersionUpdate},
        {"a damaged table", R"({"sS": {"sS": "ok"}, "cIsCs": [{"t": "BRAVADON_QUESTS", "sha": "0"}]})",
            Status::CriticalError},
        {"nonsense", "[]", Status::CriticalError},
        {"a time beyond the calendar", R"({"sS": {"sS": "ok"}, "sT": 9000000000000000000})", Status::CriticalError},
    };
    for (const auto& [name, answer, status] : cases)
    {
        initialization = answer;
        EXPECT_EQ(Load(), status) << name;
    }
    EXPECT_TRUE(provider.CdnItemConfigs()) << "Tables that were loaded before are kept.";
}

TEST_F(BackendConfigurationsProviderTest, AnUnreadableTableLeavesTheFormerOneAndLocksNobodyOut)
{
    Download("{}");
    Load();
    coins = R"([{"cR": "rare" "cs": 50}])";
    initialization = R"({"sS": {"sS": "ok"}, "cIsCs": [)" + CoinsItem() + "]}";
    bool isTold = false;
    const auto told = provider.OnCdnItemConfigUpdated.Subscribe(
        [&](const auto&, const BackendCdnItemResult& result) { isTold = result.Exception != nullptr; });
    EXPECT_EQ(Load(), Status::Initialized);
    EXPECT_EQ(provider.CdnItemConfigs()->CoinReplacementAmountList[0]->Amount, 5);
    EXPECT_TRUE(isTold) << "Without a report, the mistake in the table would stay.";
}

TEST_F(BackendConfigurationsProviderTest, SocialDataMayBeReplaced)
{
    const auto own = New<SocialDataBackendConfig>();
    own->SocialId = "own";
    provider.OverrideSocialData(own);
    EXPECT_FALSE(provider.InitializationConfig());

    Download("{}");
    Load();
    EXPECT_TRUE(IsSocialInitialized(provider.InitializationConfig().Get()));
    provider.OverrideSocialData(nullptr);
    EXPECT_FALSE(IsSocialInitialized(provider.InitializationConfig().Get()));
}

struct InitializationConfigRules : SteppedTest
{
};

TEST_F(InitializationConfigRules, CyclesEndAtTheirDate)
{
    const std::tuple<std::optional<int>, bool> cases[] = {{1, true}, {0, false}, {std::nullopt, false}};
    for (const auto& [millisecondsLeft, isActive] : cases)
    {
        DungeonCycleConfig dungeon;
        TokenShopBackendConfig tokenShop;
        if (millisecondsLeft)
            dungeon.EndDate = tokenShop.EndDate = DateTime::UtcNow().AddMilliseconds(*millisecondsLeft);
        EXPECT_EQ(IsDungeonCycleActive(&dungeon), isActive);
        EXPECT_EQ(IsValid(&tokenShop), isActive);
    }
    EXPECT_FALSE(IsDungeonCycleActive(nullptr));
    EXPECT_FALSE(IsValid(nullptr));
    EXPECT_THROW(GetCycleDurationLeft(nullptr), NullReferenceException);
}

}
