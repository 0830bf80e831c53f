#include "Base/Json.h"
#include "Base/Random.h"
#include "Host/BuildSettings.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/FakeHttp.h"
#include "Tools/Content/AuthoredGame.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/ProgressionSimulator.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Testing/NoTexts.h"
#include "Tovrask.Bravadon.Logic/Testing/PlayedPrologue.h"

#include <gtest/gtest.h>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;
using namespace Tovrask::Bravadon::Logic;

Ref<Host::BuildSettings> UseOwnSettings()
{
    const auto settings = New<Host::BuildSettings>();
    settings->version = "2.0.0";
    Host::BuildSettings::SetCurrent(settings);
    return settings;
}

// Somebody who has just finished the prologue.
struct ProgressionTest : testing::Test
{
    ProgressionTest()
    {
        Base::Random::SetSeed(1);
        const ApplicationConfigurations& tables = application.Configurations;
        const LeagueIntermediateMilestonesList milestones(
            tables.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList));
        const CharacterUpgradePriceList heroPrices(tables.Get(&CdnItemConfigs::HeroUpgradePriceList));
        user.SetCurrentPlayer(CreatePlayer("Ann", settings->version, {application.Catalogs, milestones, heroPrices}));
        FinishPrologue(application, *user.CurrentPlayer());
        Resetter(application, user).ResetOnStartup();
    }

    const Ref<Host::BuildSettings> settings = UseOwnSettings();
    Host::Platform platform{std::make_unique<Host::Testing::MemoryFiles>(), std::make_unique<Host::Testing::FakeHttp>(),
        std::make_unique<Host::Testing::FakeDevice>()};
    const Tovrask::Bravadon::Logic::Testing::NoTexts texts;
    Tovrask::ApplicationEvents::ApplicationEventsDispatcher events{platform.events};
    UserContext user;
    ApplicationContext application{AuthoredGame(), user, events};
};

TEST_F(ProgressionTest, NothingIsPlayedWithoutABattlePass)
{
    ProgressionSimulator simulator(user, application, {});
    EXPECT_THROW(simulator.Run(), InvalidOperationException);
    EXPECT_TRUE(simulator.Sessions().empty());
}

TEST_F(ProgressionTest, WhoPlaysDailyAndPaysNothingKeepsReachingLeaguesAndCharacters)
{
    constexpr int LongestWait = 12; // days, for a new character

    TryActivateNewBattlePass(*user.CurrentPlayer(), application, application.Banker);
    SessionSimulatorParams parameters;
    parameters.NumberOfSessions = 80;
    ProgressionSimulator simulator(user, application, parameters);
    simulator.Run();
    ASSERT_EQ(simulator.Sessions().size(), 81u);
    ASSERT_EQ(simulator.Tournaments().size(), 480u);
    EXPECT_EQ(simulator.Tournaments().back()->TournamentNumber, 480);

    const LeagueIntermediateMilestonesList milestones(
        application.Configurations.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList));
    EXPECT_EQ(user.CurrentPlayer()->League->UnlockedLeagues.size(), milestones.GetAllMilestones().size());
    EXPECT_TRUE(user.CurrentPlayer()->Tournaments.empty());

    float owned = 0;
    int lastNews = 0;
    for (const auto& session : simulator.Sessions())
    {
        const float characters = session->NumberOfChampions + session->NumberOfHeroes;
        if (characters <= std::exchange(owned, characters))
            continue;
        EXPECT_LE(session->SessionNumber - std::exchange(lastNews, session->SessionNumber), LongestWait);
    }
    const auto& catalogs = application.Catalogs;
    EXPECT_EQ(owned, catalogs.ChampionsCatalog->entries.size() + catalogs.HeroesCatalog->entries.size());

    const std::string folder = simulator.SaveReport();
    const auto& files = *platform.files;
    const auto read = ReadJson<SessionSimulatorParams>(files.Read(folder + "/ReportParams.json"));
    EXPECT_EQ(read->NumberOfSessions, 80);
    EXPECT_TRUE(files.Read(folder + "/SessionReport.json").starts_with("[\n  {\n    \"SessionNumber\": 0,"));
    EXPECT_TRUE(files.Exists(folder + "/TournamentsReport.json"));
}

}

}
