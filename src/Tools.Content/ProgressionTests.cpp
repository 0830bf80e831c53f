#include "Base/Json.h"
#include "Base/Random.h"
#include "Host/Testing/HostTest.h"
#include "Tools.Content/Testing/AuthoredRules.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/ProgressionSimulator.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TutorialHeroSelectionStateModel.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"

#include <gtest/gtest.h>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Logic;

struct ProgressionTest : Host::Testing::HostTest, Testing::OwnBuildSettings, Testing::AuthoredRules
{
    ProgressionTest() : AuthoredRules(platform)
    {
        Base::Random::SetSeed(1);
        AddPlayer();
        Resetter(application, user).ResetOnStartup();
    }
};

TEST_F(ProgressionTest, NothingIsPlayedWithoutABattlePass)
{
    ProgressionSimulator simulator(user, application, {});
    EXPECT_THROW(simulator.Run(), InvalidOperationException);
    EXPECT_TRUE(simulator.Sessions().empty());
}

TEST_F(ProgressionTest, SimulatorReportsEachDayAndTournament)
{
    TryActivateNewBattlePass(*player, application, application.Banker);
    SessionSimulatorParams parameters;
    parameters.NumberOfSessions = 2;
    parameters.NumberOfTournaments = 3;
    ProgressionSimulator simulator(user, application, parameters);
    simulator.Run();
    EXPECT_EQ(simulator.Sessions().size(), 1 + 2u) << "The first report describes the player before the first day.";
    ASSERT_EQ(simulator.Tournaments().size(), 2 * 3u);
    EXPECT_EQ(simulator.Tournaments().back()->TournamentNumber, 2 * 3);
    EXPECT_TRUE(player->Tournaments.empty()) << "All tournaments are finished.";

    const std::string folder = simulator.SaveReport();
    const auto read = ReadJson<SessionSimulatorParams>(files.Read(folder + "/ReportParams.json"));
    EXPECT_EQ(read->NumberOfSessions, 2);
    EXPECT_TRUE(files.Read(folder + "/SessionReport.json").starts_with("[\n  {\n    \"SessionNumber\": 0,"));
    EXPECT_TRUE(files.Exists(folder + "/TournamentsReport.json"));
}

TEST_F(ProgressionTest, DailyPlayerReachesAllLeaguesAndCharacters)
{
    constexpr int Days = 80;
    constexpr int LongestWait = 12; // the most days between two new characters

    TryActivateNewBattlePass(*player, application, application.Banker);
    SessionSimulatorParams parameters;
    parameters.NumberOfSessions = Days;
    parameters.UseBattlePass = false; // The player pays nothing.
    ProgressionSimulator simulator(user, application, parameters);
    simulator.Run();
    ASSERT_EQ(simulator.Sessions().size(), 1u + Days);

    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    EXPECT_EQ(player->League->UnlockedLeagues.size(), milestones.GetAllMilestones().size());

    float owned = 0;
    int lastNewDay = 0;
    for (const auto& day : simulator.Sessions())
    {
        const float characters = day->NumberOfChampions + day->NumberOfHeroes;
        if (characters > owned)
        {
            EXPECT_LE(day->SessionNumber - lastNewDay, LongestWait) << "No new character came after day " << lastNewDay;
            lastNewDay = day->SessionNumber;
        }
        owned = characters;
    }

    std::string missing;
    for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
        missing += IsChampionObtained(*player, champion->id) ? "" : champion->id + " ";
    for (const auto* hero : application.Catalogs.HeroesCatalog->entries)
        missing += IsHeroObtained(*player, hero->id) ? "" : hero->id + " ";
    EXPECT_EQ(missing, "")
        << "A player does not get these in 80 days. Does a league of content/defaults/Leagues.json give them?";
}

TEST_F(ProgressionTest, FirstHeroDoesNotChangeTheRewardsOfLeagues)
{
    const auto& heroes = *application.Catalogs.HeroesCatalog;
    const LeagueIntermediateMilestonesList leagues(application.Configurations);
    const auto collect = [&](const char* first)
    {
        player = CreatePlayer("Ann", "2.0.0", GetProgressionTables(application));
        user.SetCurrentPlayer(player);
        TutorialHeroSelectionStateModel(user, application).InitializeTutorial(*heroes.GetEntry(first));

        std::vector<std::pair<int, int>> heroesAndCards; // their numbers at the start of each league
        for (const auto& league : leagues.GetAllMilestones())
        {
            ReachPrestige(application, user, league->MinimumPrestigePoints);
            auto& [owned, cards] = heroesAndCards.emplace_back();
            for (const auto* hero : heroes.entries)
            {
                owned += IsHeroObtained(*player, hero->id);
                cards += GetCurrencyBalance(*player, hero->upgradeCurrency->id);
            }
        }
        return heroesAndCards;
    };
    EXPECT_EQ(collect("EmpireHero"), collect("ForestHero"));
}

}

}
