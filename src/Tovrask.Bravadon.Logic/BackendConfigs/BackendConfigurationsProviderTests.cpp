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

// The device's configuration comes with Download(), the backend's answers with Serve(). Both use short keys, such as
// "uH" for the user's hash and "sS" for the server's status.
class BackendConfigurationsProviderTest : public Plinthor::Testing::PlinthorTest
{
protected:
    using Status = BackendInitializationStatus;
    using Steps = std::vector<std::string>;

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

    // An answer without problems, with these additional members.
    static std::string Answer(const std::string& members) { return R"({"sS": {"sS": "ok"}, )" + members + "}"; }

    static std::string AnswerWithDungeonCycle(DateTime end)
    {
        return Answer(R"("cTk": {"dCC": {"eD": )" + std::to_string(end.UnixMilliseconds()) + "}}");
    }
    static std::string AnswerWithRankedSeason(DateTime end)
    {
        return Answer(R"("sC": {"sD": 1, "eD": )" + std::to_string(end.UnixMilliseconds()) + "}");
    }

    static constexpr int CoinsInTable = 5;
    std::string coins = R"([{"cR": "rare", "cs": 5}])"; // a table with this number of coins
    std::string initialization = Answer(R"("cIsCs": [)" + CoinsItem() + "]");
    std::string ping = "v1";
    BackendConfigurationsProvider provider{backendConfiguration, {.ServerBaseUrl = "http://server"}};
    Steps steps;
    const Subscription gridUpdates = provider.OnGridConfigUpdated.Subscribe([this] { steps.push_back("device"); });
    const Subscription initializationUpdates =
        provider.OnInitializationConfigUpdated.Subscribe([this] { steps.push_back("backend"); });
    const Subscription tableUpdates = provider.OnAllCdnItemsLoaded.Subscribe([this] { steps.push_back("tables"); });

    // Answers requests as the server does, for the given time.
    void Serve(double seconds)
    {
        for (int frame = 0; frame < seconds * 60; ++frame)
        {
            for (const auto& request : http.requests)
            {
                const std::string& body =
                    request.url.find("/ping") != std::string::npos ? ping
                    : request.url.find("/config") != std::string::npos
                        ? initialization
                        : coins;
                request.answer.SetResult({.status = 200, .body = body});
            }
            Step();
        }
    }

    Status Load()
    {
        const auto task = provider.LoadBackendConfigsAsync();
        Serve(11); // The longest timeout is ten seconds.
        return task.Result();
    }

    void LoadWithServerTime(DateTime serverTime)
    {
        initialization = Answer(R"("sT": )" + std::to_string(serverTime.UnixMilliseconds()));
        Load();
    }
};

TEST_F(BackendConfigurationsProviderTest, LoadsInThreeSteps)
{
    const auto loading = provider.LoadBackendConfigsAsync();
    Serve(/*seconds=*/3);
    EXPECT_EQ(steps, Steps()) << "The configuration of the device is still missing.";

    Download(R"({"uH": "me"})"); // "uH" is the user's hash.
    Serve(/*seconds=*/1);
    EXPECT_EQ(steps, (Steps{"device", "backend", "tables"}));
    EXPECT_EQ(loading.Result(), Status::Initialized);
    EXPECT_EQ(provider.GridConfig()->UserHash, "me");
    EXPECT_EQ(provider.CdnItemConfigs()->CoinReplacementAmountList[0]->Amount, CoinsInTable);
}

TEST_F(BackendConfigurationsProviderTest, AnUnusedConfigurationRequiresAReload)
{
    const auto loading = provider.LoadBackendConfigsAsync();
    Download("{}");
    EXPECT_TRUE(provider.ReloadConfigurationsRequired());
    Serve(/*seconds=*/1);
    EXPECT_EQ(loading.Result(), Status::Initialized);
    EXPECT_FALSE(provider.ReloadConfigurationsRequired());
}

TEST_F(BackendConfigurationsProviderTest, ASecondLoadWaitsForTheFirst)
{
    Download("{}");
    const auto first = provider.LoadBackendConfigsAsync();
    const auto second = provider.LoadBackendConfigsAsync();
    Serve(/*seconds=*/1);
    EXPECT_EQ(steps, (Steps{"device", "backend", "tables", "device", "backend", "tables"}));
    EXPECT_EQ(first.Result(), Status::Initialized);
    EXPECT_EQ(second.Result(), Status::Initialized);
}

TEST_F(BackendConfigurationsProviderTest, AnEndedCycleOrSeasonRequiresAReload)
{
    Download("{}");
    const std::pair<const char*, std::string (*)(DateTime end)> cases[] = {
        {"dungeon cycle", &AnswerWithDungeonCycle},
        {"ranked season", &AnswerWithRankedSeason},
    };
    for (const auto& [name, answer] : cases)
    {
        SCOPED_TRACE(name);
        initialization = answer(/*end=*/DateTime::UtcNow().AddSeconds(15));
        Load(); // takes 11 seconds
        EXPECT_FALSE(provider.ReloadConfigurationsRequired()) << "It still runs for 4 seconds.";
        Serve(/*seconds=*/5);
        EXPECT_TRUE(provider.ReloadConfigurationsRequired());

        Load();
        EXPECT_FALSE(provider.ReloadConfigurationsRequired()) << "The backend has no new configuration.";
    }
}

TEST_F(BackendConfigurationsProviderTest, TheBackendSetsTheClock)
{
    Download("{}");
    LoadWithServerTime(DateTime::UtcNow());
    EXPECT_EQ(DateTime::UtcNow(), Clock::DeviceUtcNow()) << "The clock was already right.";

    LoadWithServerTime(DateTime::UtcNow().AddDays(-30));
    EXPECT_NEAR((Clock::DeviceUtcNow() - DateTime::UtcNow()).TotalDays(), 30, 0.001)
        << "The device is 30 days ahead of the backend.";
    LoadWithServerTime(Clock::DeviceUtcNow());
    EXPECT_NEAR((Clock::DeviceUtcNow() - DateTime::UtcNow()).TotalSeconds(), 0, 1);
}

TEST_F(BackendConfigurationsProviderTest, ANewerConfigurationRequiresAReload)
{
    Download(R"({"uH": "old"})");
    const auto loading = provider.LoadBackendConfigsAsync();
    Download(R"({"uH": "new"})"); // arrives during the load
    Serve(/*seconds=*/1);
    EXPECT_EQ(loading.Result(), Status::Initialized);
    EXPECT_TRUE(provider.ReloadConfigurationsRequired());

    Load();
    EXPECT_FALSE(provider.ReloadConfigurationsRequired());
}

TEST_F(BackendConfigurationsProviderTest, TheStatusNamesTheProblem)
{
    EXPECT_EQ(Load(), Status::CriticalError) << "No configuration arrived in ten seconds.";
    http.reachability = Host::Reachability::None;
    EXPECT_EQ(Load(), Status::NoConnection);

    http.reachability = Host::Reachability::LocalNetwork;
    Download("{}");
    const std::tuple<const char*, std::string, Status> cases[] = {
        {"maintenance", R"({"sS": {"sS": "maintenance"}})", Status::Maintenance},
        {"the game is too old", R"({"sS": {"sS": "ok", "rU": true}})", Status::RequiresVersionUpdate},
        {"a damaged table", Answer(R"("cIsCs": [{"t": "BRAVADON_QUESTS", "sha": "0"}])"), Status::CriticalError},
        {"a list instead of an object", "[]", Status::CriticalError},
        {"a time beyond the calendar", Answer(R"("sT": 9000000000000000000)"), Status::CriticalError},
    };
    for (const auto& [name, answer, status] : cases)
    {
        initialization = answer;
        EXPECT_EQ(Load(), status) << name;
    }
}

TEST_F(BackendConfigurationsProviderTest, AFailedLoadKeepsTheTables)
{
    Download("{}");
    EXPECT_EQ(Load(), Status::Initialized);
    initialization = Answer(R"("cIsCs": [{"t": "BRAVADON_QUESTS", "sha": "0"}])"); // a table with a wrong hash
    EXPECT_EQ(Load(), Status::CriticalError);
    EXPECT_EQ(provider.CdnItemConfigs()->CoinReplacementAmountList[0]->Amount, CoinsInTable);
}

TEST_F(BackendConfigurationsProviderTest, AnUnreadableTableIsReportedAndNotUsed)
{
    Download("{}");
    Load();
    coins = R"([{"cR": "rare" "cs": 50}])"; // A comma is missing.
    initialization = Answer(R"("cIsCs": [)" + CoinsItem() + "]");
    bool isReported = false;
    const auto reports = provider.OnCdnItemConfigUpdated.Subscribe(
        [&](const auto&, const BackendCdnItemResult& result) { isReported = result.Exception != nullptr; });
    EXPECT_EQ(Load(), Status::Initialized) << "The mistake must not lock out all players.";
    EXPECT_EQ(provider.CdnItemConfigs()->CoinReplacementAmountList[0]->Amount, CoinsInTable)
        << "The previous table stays.";
    EXPECT_TRUE(isReported);
}

TEST_F(BackendConfigurationsProviderTest, SocialDataCanBeReplaced)
{
    const auto own = New<SocialDataBackendConfig>();
    own->SocialId = "own";
    provider.OverrideSocialData(own);
    EXPECT_FALSE(provider.InitializationConfig()) << "Nothing is loaded yet.";

    Download("{}");
    Load();
    EXPECT_TRUE(IsSocialInitialized(provider.InitializationConfig().Get()));
    EXPECT_EQ(provider.InitializationConfig()->SocialDataConfiguration->SocialId, "own");

    provider.OverrideSocialData(nullptr);
    EXPECT_FALSE(IsSocialInitialized(provider.InitializationConfig().Get())) << "The backend sends no social data.";
}

struct InitializationConfigRules : SteppedTest
{
};

TEST_F(InitializationConfigRules, CyclesEndAtTheirDate)
{
    const std::tuple<const char*, std::optional<int>, bool> cases[] = {
        {"the last millisecond", 1, true},
        {"the end", 0, false},
        {"no date", std::nullopt, false},
    };
    for (const auto& [name, millisecondsLeft, isActive] : cases)
    {
        DungeonCycleConfig dungeon;
        TokenShopBackendConfig tokenShop;
        if (millisecondsLeft)
            dungeon.EndDate = tokenShop.EndDate = DateTime::UtcNow().AddMilliseconds(*millisecondsLeft);
        EXPECT_EQ(IsDungeonCycleActive(&dungeon), isActive) << name;
        EXPECT_EQ(IsValid(&tokenShop), isActive) << name;
    }
}

TEST_F(InitializationConfigRules, AMissingCycleIsNotActive)
{
    EXPECT_FALSE(IsDungeonCycleActive(nullptr));
    EXPECT_FALSE(IsValid(nullptr));
    EXPECT_THROW(GetCycleDurationLeft(nullptr), NullReferenceException) << "A missing cycle has no duration.";
}

}
