/*
 * Plays the game's progression with its configured content and checks what a player ends up with.
 * The fixture prepares an application, a user and a player, which the tests and helpers share and
 * change. Two tests drive ProgressionSimulator day by day and read its reports, and they must
 * activate a battle pass before Run(). The last test skips the simulator: it raises the prestige
 * league by league and compares the possessions of two new players.
 */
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
    // Bases are constructed in the order of the struct's list, so HostTest and OwnBuildSettings
    // are ready when AuthoredRules receives the platform. Keep AuthoredRules last there.
    ProgressionTest() : AuthoredRules(platform)
    {
        // A fixed seed makes the random draws repeat in each run. It is set before the player is
        // added and reset, so that this setup starts from the same state too.
        Base::Random::SetSeed(1);
        AddPlayer();
        Resetter(application, user).ResetOnStartup();
    }

    void ActivateBattlePass() { TryActivateNewBattlePass(*player, application, application.Banker); }

    // Returns the ids of the champions and heroes that the player does not have.
    std::string MissingCharacters() const
    {
        std::string missing;
        // The conditional binds more weakly than +, so the space is added only to a missing id. If
        // nobody is missing, the text stays empty, and the caller compares with that.
        for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
            missing += IsChampionObtained(*player, champion->id) ? "" : champion->id + " ";
        for (const auto* hero : application.Catalogs.HeroesCatalog->entries)
            missing += IsHeroObtained(*player, hero->id) ? "" : hero->id + " ";
        return missing;
    }

    struct HeroesAndCards
    {
        int heroes = 0;
        int cardsOfHeroes = 0;
        // Lets EXPECT_EQ compare whole vectors, league by league. Only the totals count, so two
        // players may own different heroes and still be equal.
        bool operator==(const HeroesAndCards&) const = default;
    };

    // Returns what a new player with this first hero owns at the start of each league.
    std::vector<HeroesAndCards> PlayThroughLeagues(const char* firstHero)
    {
        const auto& heroes = *application.Catalogs.HeroesCatalog;
        // Replaces the player of the fixture, so that a second call inherits nothing from the
        // first. The user must switch too, because the steps below work through the user while the
        // counts read this player.
        player = CreatePlayer("Ann", "2.0.0", GetProgressionTables(application));
        user.SetCurrentPlayer(player);
        TutorialHeroSelectionStateModel(user, application).InitializeTutorial(*heroes.GetEntry(firstHero));

        std::vector<HeroesAndCards> owned;
        const LeagueIntermediateMilestonesList leagues(application.Configurations);
        for (const auto& league : leagues.GetAllMilestones())
        {
            // The same player goes through all leagues, so each element describes everything owned
            // by then, not only the gains of one league.
            ReachPrestige(application, user, league->MinimumPrestigePoints);
            HeroesAndCards& inLeague = owned.emplace_back();
            for (const auto* hero : heroes.entries)
            {
                inLeague.heroes += IsHeroObtained(*player, hero->id);
                // Cards are counted even for heroes that the player has not obtained yet.
                inLeague.cardsOfHeroes += GetCurrencyBalance(*player, hero->upgradeCurrency->id);
            }
        }
        return owned;
    }
};

struct TimeWithoutACharacter
{
    int afterDay = 0;
    int days = 0;
};

// Returns the longest time between two days on which the player got a new champion or hero.
TimeWithoutACharacter LongestWaitForACharacter(const ProgressionSimulator& simulator)
{
    TimeWithoutACharacter longest;
    float owned = 0;
    int lastNewDay = 0;
    for (const auto& day : simulator.Sessions())
    {
        const float characters = day->NumberOfChampions + day->NumberOfHeroes;
        if (characters > owned)
        {
            // A wait is measured only when a new character ends it. With new characters on days 0,
            // 3, 10 and 12, the waits are 0, 3, 7 and 2, so the result is 7 days after day 3. Of
            // equal waits, the first one is kept.
            const int days = day->SessionNumber - lastNewDay;
            if (days > longest.days)
                longest = {.afterDay = lastNewDay, .days = days};
            lastNewDay = day->SessionNumber;
        }
        owned = characters;
    }
    return longest;
}

TEST_F(ProgressionTest, NothingIsPlayedWithoutABattlePass)
{
    ProgressionSimulator simulator(user, application, {});
    EXPECT_THROW(simulator.Run(), InvalidOperationException);
    EXPECT_TRUE(simulator.Sessions().empty());
}

TEST_F(ProgressionTest, SimulatorSavesAReportOfEachDayAndTournament)
{
    constexpr int Days = 2;
    constexpr int TournamentsPerDay = 3;

    ActivateBattlePass(); // The simulator requires a battle pass.
    SessionSimulatorParams parameters;
    parameters.NumberOfSessions = Days;
    parameters.NumberOfTournaments = TournamentsPerDay;
    ProgressionSimulator simulator(user, application, parameters);
    simulator.Run();
    EXPECT_EQ(simulator.Sessions().size(), 1u + Days) << "The first report describes the player before the first day.";
    // Stops the test on a mismatch, because back() below needs a list that is not empty.
    ASSERT_EQ(simulator.Tournaments().size(), Days * TournamentsPerDay);
    // The numbers continue from day to day: the last of 2 days with 3 tournaments each is 6, not
    // 3.
    EXPECT_EQ(simulator.Tournaments().back()->TournamentNumber, Days * TournamentsPerDay);
    EXPECT_TRUE(player->Tournaments.empty()) << "All tournaments are finished.";

    const std::string folder = simulator.SaveReport();
    const auto read = ReadJson<SessionSimulatorParams>(files.Read(folder + "/ReportParams.json"));
    EXPECT_EQ(read->NumberOfSessions, Days);
    EXPECT_TRUE(files.Read(folder + "/SessionReport.json").starts_with("[\n  {\n    \"SessionNumber\": 0,"));
    EXPECT_TRUE(files.Exists(folder + "/TournamentsReport.json"));
}

TEST_F(ProgressionTest, DailyPlayerReachesAllLeaguesAndCharacters)
{
    constexpr int Days = 80;

    ActivateBattlePass(); // The simulator requires a battle pass, even if the player does not buy its paid part.
    SessionSimulatorParams parameters;
    parameters.NumberOfSessions = Days;
    parameters.UseBattlePass = false; // The player pays nothing.
    ProgressionSimulator simulator(user, application, parameters);
    simulator.Run();
    ASSERT_EQ(simulator.Sessions().size(), 1u + Days);

    const LeagueIntermediateMilestonesList leagues(application.Configurations);
    EXPECT_EQ(player->League->UnlockedLeagues.size(), leagues.GetAllMilestones().size());
    EXPECT_EQ(MissingCharacters(), "")
        << "A player does not get these in 80 days. Does a league of content/defaults/Leagues.json give them?";
    // The names bind by position, so they must follow the order of the members in
    // TimeWithoutACharacter. Both are int, and the compiler would not notice a swap.
    const auto [afterDay, days] = LongestWaitForACharacter(simulator);
    EXPECT_LE(days, 12) << "The player should often get a new character. None came after day " << afterDay << ".";
}

TEST_F(ProgressionTest, FirstHeroDoesNotChangeTheRewardsOfLeagues)
{
    const std::vector<HeroesAndCards> owned = PlayThroughLeagues("EmpireHero");
    // Without this check, the comparison below would also pass if leagues gave no heroes to either
    // player.
    EXPECT_GT(owned.back().heroes, 1) << "Leagues give more heroes.";
    EXPECT_EQ(PlayThroughLeagues("ForestHero"), owned)
        << "Both players get the same number of heroes and cards in each league.";
}

}

}
