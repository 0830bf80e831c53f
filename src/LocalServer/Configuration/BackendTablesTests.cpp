#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Testing/LiveGameTest.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesSystemConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"
#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Startup/StartupScreensStateConfigs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Logic/Maintenance/ServerMaintenanceStateModel.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileDataMapper.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon;
using BackendConfigs::CdnItemConfigs;

using BackendTablesTest = Testing::LiveGameTest;
using Leagues = List<Ref<BackendConfigs::LeagueIntermediateMilestones>>;

// Returns copies of these leagues that need `scale` times as many prestige points.
Leagues ScaledLeagues(const Leagues& leagues, double scale)
{
    Leagues scaled;
    for (const auto& original : leagues)
    {
        const auto league = Clone(original);
        league->MinimumPrestigePoints = ToInt32(scale * league->MinimumPrestigePoints);
        league->MaximumPrestigePoints = ToInt32(scale * (league->MaximumPrestigePoints + 1)) - 1;
        scaled.Add(league);
    }
    return scaled;
}

TEST_F(BackendTablesTest, UnlocksOnlyTheLeaguesOfTheTable)
{
    auto& table = application.Configurations.CdnItemConfigs->LeagueIntermediateMilestonesList;
    const auto authored = application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList);
    table = {authored.begin(), authored.begin() + 2};
    ReachPrestige(100'000); // would be enough for more leagues
    EXPECT_EQ(player->League->UnlockedLeagues.size(), 2u);
}

TEST_F(BackendTablesTest, AHeroThatWasRemovedFromTheGameHasHealth)
{
    player->Army->Hero->Id = "RemovedHero";
    Logic::SetPlayerData(*player, application.Catalogs);
    EXPECT_EQ(player->Army->Hero->MaxHealth, 1) << "Other code divides by the maximum health.";
}

TEST_F(BackendTablesTest, AddsMissingLeaguesBetweenTheirNeighbours)
{
    const auto authored = application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList);
    // The backend's leagues may need more or fewer prestige points than the authored leagues.
    for (const double scale : {1.0, 3.0, 0.34})
    {
        const Leagues expected = ScaledLeagues(authored, scale);

        // The backend's table lacks two neighbours and the last league.
        const auto tables = New<CdnItemConfigs>();
        Leagues& leagues = tables->LeagueIntermediateMilestonesList;
        leagues = {expected.begin(), expected.end()}; // a copy, because `expected` must keep all leagues
        leagues.RemoveAt(leagues.size() - 1);
        leagues.RemoveAt(3);
        leagues.RemoveAt(2);
        application.Configurations.ApplyCdnItemConfigs(tables);

        const auto completed = application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList);
        ASSERT_EQ(completed.size(), authored.size() - 1) << scale << ": the last league may be missing";
        for (size_t i = 0; i < completed.size(); ++i)
        {
            EXPECT_EQ(completed[i]->Id, expected[i]->Id) << scale;
            EXPECT_NEAR(completed[i]->MinimumPrestigePoints, expected[i]->MinimumPrestigePoints, 1) << scale;
            EXPECT_NEAR(completed[i]->MaximumPrestigePoints, expected[i]->MaximumPrestigePoints, 1) << scale;
        }
    }
}

TEST_F(BackendTablesTest, ReplacesStagesOfThePrologue)
{
    const Config::PrologueConfig& prologue = application.Configurations.PrologueConfig;
    const Config::BattleStageConfig& authored = *prologue.prologStages[1];
    const auto stage = authored.ToBackendSchema();
    stage->ChampionsList[0]->Level = 9;
    const auto tables = New<CdnItemConfigs>();
    tables->PrologueConfig = New<BackendConfigs::PrologueBackendConfig>();
    tables->PrologueConfig->StagesList.Add(stage);

    application.Configurations.ApplyCdnItemConfigs(tables);
    EXPECT_EQ(prologue.GetStage(authored.id)->champions[0].level, 9);
    EXPECT_FALSE(prologue.firstTournamentBattlesJson.empty())
        << "The table has no opponents, so the authored ones stay.";

    application.Configurations.ApplyCdnItemConfigs(New<CdnItemConfigs>());
    EXPECT_EQ(prologue.GetStage(authored.id), &authored) << "The backend has no table for the prologue any more.";
}

TEST_F(BackendTablesTest, OnlyUnknownRewardsOfRoundsAreReplaced)
{
    const Logic::BattleRewardList authored(application.Configurations.Get(&CdnItemConfigs::BattleRewardList));
    // This version of the game has no reward "Companion".
    auto tables = ReadJson<CdnItemConfigs>(
        R"({"BattleRewardList": [{"Round": 1, "Reward": "Companion"}, {"Round": 3, "Reward": "Chest"}]})",
        {.memberNames = true});
    Networking::Gate::Pass(tables); // removes unknown names, as for each table that the game loads
    application.Configurations.ApplyCdnItemConfigs(tables);

    const Logic::BattleRewardList rewards(application.Configurations.Get(&CdnItemConfigs::BattleRewardList));
    EXPECT_TRUE(rewards.HasRewardForRound(1)) << "The row with the unknown reward is not removed.";
    EXPECT_EQ(rewards.GetRewardTypeForRound(1), authored.GetRewardTypeForRound(1));
    EXPECT_EQ(rewards.GetRewardTypeForRound(3), Data::BattleRewardType::Chest) << "The authored reward is a champion.";
}

// Some other tables get their missing rows from the authored table. The table of battle rewards does not.
TEST(BackendTables, RoundsWithoutARowHaveNoReward)
{
    Logic::ApplicationConfigurations configurations(Content::AuthoredGame());
    configurations.ApplyCdnItemConfigs(ReadJson<CdnItemConfigs>(
        R"({"BattleRewardList": [{"Round": 1, "Reward": "Artifact"}, {"Round": 3, "Reward": "Chest"}]})",
        {.memberNames = true}));

    const Logic::BattleRewardList rewards(configurations.Get(&CdnItemConfigs::BattleRewardList));
    for (const auto& [round, hasReward] : {std::pair(0, false), {1, true}, {2, false}, {3, true}})
        EXPECT_EQ(rewards.HasRewardForRound(round), hasReward) << "round " << round;
}

TEST_F(BackendTablesTest, EventsUseTheCatalogIdsOfChests)
{
    const auto events = application.Configurations.Get(&CdnItemConfigs::EventTemplatesConfig);
    auto event = Clone(events->TournamentEventTemplates[0]);
    event->ChestRewardId = "EmpireHeroChest"; // the chest's id in the catalog; its backendId is "EmpireHero"
    Networking::Gate::Pass(event);
    EXPECT_EQ(event->ChestRewardId, "EmpireHeroChest") << "The id must not be removed as unknown.";
}

TEST_F(BackendTablesTest, TheBackendTunesACopyOfTheZombieHorde)
{
    using Horde = Simulation::ZombieHordeGameModeSpecification;
    const auto horde = New<Horde>();
    horde->MaximumZombiesAlive = 14;
    horde->NumberOfZombiesToSpawn = 3;
    SetTable(&CdnItemConfigs::GameModesSystemConfig,
        R"({"ZombiesApocalypseGameModeConfig": {"SpawnTimerInSeconds": 2.9, "MaximumZombiesAlive": 5}})");

    const Horde& tuned = *As<Horde>(&application.Configurations.GetTunedGameMode(*horde));
    EXPECT_EQ(tuned.SpawnTimerInSeconds, Tovrask::FixedPoint::Fix(2)) << "Only whole seconds count.";
    EXPECT_EQ(tuned.MaximumZombiesAlive, 5);
    EXPECT_EQ(tuned.NumberOfZombiesToSpawn, 3) << "Values that are missing in the table do not change.";
    EXPECT_EQ(horde->MaximumZombiesAlive, 14) << "The original does not change.";
}

TEST_F(BackendTablesTest, TheGameLoadsMaintenanceAndTheNextSeason)
{
    const auto& config = application.Configurations.InitializationConfig;
    const std::string season = config->RankedSeasonConfiguration->SeasonId;
    PassTime(Testing::UntilNextSeason());
    Testing::StartMaintenance(*server, TimeSpan::FromHours(1));
    LoadConfiguration();
    EXPECT_NE(config->RankedSeasonConfiguration->SeasonId, season);
    EXPECT_EQ(config->ServerStatus->ServerStatus, BackendConfigs::BackendServerStatus::Maintenance);
}

TEST_F(BackendTablesTest, ReplacesInvalidRewardsForMaintenance)
{
    const Config::CurrenciesCatalog& currencies = *application.Catalogs.CurrenciesCatalog;
    const auto gold = currencies.softCurrency;
    const auto gems = currencies.premiumCurrency;
    Config::ServerMaintenanceStateConfig authored;
    authored.defaultCurrencyCatalogEntry = gems;
    authored.defaultCurrencyAmount = 5; // Instead of an invalid reward, the player gets 5 gems.
    const std::tuple<const char*, std::string, int, const Config::CurrencyCatalogEntry*, int> cases[] = {
        {"a valid reward", gold->backendId, 200, gold, 200},
        {"an amount of the authored currency", "", 200, gems, 200},
        {"an unknown currency", "gone", 200, gems, 5},
        {"an amount of 0, which turns the reward off", gold->backendId, 0, gold, 0},
        {"a negative amount", gold->backendId, -1, gems, 5},
    };
    for (const auto& [name, id, amount, expectedCurrency, expectedAmount] : cases)
    {
        auto& reward =
            *application.Configurations.InitializationConfig->ApplicationConfiguration->MaintenanceRewardConfig;
        reward.RewardId = id;
        reward.RewardAmount = amount;
        const Logic::ServerMaintenanceStateModel model(application, player, authored);
        EXPECT_EQ(model.Reward->Entry, expectedCurrency) << name;
        EXPECT_EQ(model.Reward->Amount, expectedAmount) << name;
    }
}

TEST_F(BackendTablesTest, TheOwnProfileIsCompleteAfterThePrologue)
{
    // The player has finished the prologue, which gives a hero and several champions.
    const auto card = Logic::MapPlayerDataToSocialProfileData(
        *player, application.Catalogs, /*socialId=*/"me", /*membership=*/nullptr);
    EXPECT_EQ(card.UnlockedHeroCount, 1);
    EXPECT_EQ(card.UnlockedChampionsCount, std::ssize(player->Champions));
    EXPECT_GT(player->Army->Champions.size(), 1u);
    EXPECT_EQ(card.Formations.at(0).Champions.size(), player->Army->Champions.size());
    EXPECT_EQ(card.MostUsedChampion, "") << "The player has not fought in a tournament yet.";
}

}

}
