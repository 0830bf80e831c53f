/*
 * Checks the rules for draws, battle speed and hero damage, and how tournaments pause, resume and
 * end. The fixture fills a startup configuration with pointers to its own members, builds the
 * application context from it, and starts a single-battle tournament for one player. Each battle
 * test then gets its model from MakeModel, which combines that context with the player's army.
 * Context, player and catalogs are shared, so a test first changes them and then compares what the
 * model or the tournament handler makes of the change.
 */
#include "Tovrask.Bravadon.Logic/Battles/BattleStateModel.h"

#include "Host/BuildSettings.h"
#include "Host/Testing/HostTest.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleOverStateModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;
using Simulation::TeamComponent;

// A player in a single battle, whose hero has lost half of its health.
class BattleStateModelTest : public Host::Testing::HostTest
{
protected:
    static constexpr int RemainingHealth = 50;

    BattleStateModelTest()
    {
        // The current settings are static state, so each test installs fresh ones before it
        // creates the context.
        Host::BuildSettings::SetCurrent(New<Host::BuildSettings>());
        catalogs.classic.tournamentLogicType = Config::TournamentLogicType::SingleBattle;
        // The configuration only points to the fixture's members. A test can therefore still
        // change the catalogs after the context exists, as the draw tests do with
        // allowBattleDraws.
        authored.catalogIndex = &catalogs;
        authored.versions = &versions;
        authored.gameConfig = &gameConfig;
        authored.battleConfig = &battleConfig;
        authored.battleSpecificationConfig = &battleSpecification;
        authored.defaultPrologueConfig = &prologue;
        // The context is optional so that it can be created here, once the configuration is filled
        // in, and not already with the other members.
        application.emplace(authored, user, events);

        player->Army->Hero = New<HeroData>();
        // The ratio applies to the maximum of 2 * 50 = 100, so the hero has 50 health left, which
        // is RemainingHealth.
        player->Army->Hero->HealthRatio = 0.5f;
        player->Army->Hero->MaxHealth = 2 * RemainingHealth;
        // CreateAndSetTournament is not told whose tournament it creates, so the current player
        // has to be set before.
        user.SetCurrentPlayer(player);
        application->Tournament.Handler.CreateAndSetTournament({}, New<TournamentParametersData>("classic", "arena"));
    }

    BattleStateModel MakeModel() const
    {
        // Both sides refer to the player's own army, because these rules need no different
        // opponent.
        return {*application, player, {.Army = player->Army}, {.Army = player->Army}};
    }

    // The order of these members matters. The player is created from the catalogs, and the context
    // has to be destroyed before the configuration, events and user that it was given.
    Testing::TestCatalogs catalogs;
    const Config::Versions versions;
    const Config::GameConfig gameConfig;
    const Config::BattleConfig battleConfig;
    const Simulation::BattleSpecification battleSpecification;
    const Config::PrologueConfig prologue;
    Config::StartupStateConfig authored;
    ApplicationEvents::ApplicationEventsDispatcher events{platform.events};
    UserContext user;
    std::optional<ApplicationContext> application;
    const Ref<PlayerUserData> player = CreatePlayer("Ann", "1", catalogs.progression);
};

TEST_F(BattleStateModelTest, TheHealthierTeamWinsAForbiddenDraw)
{
    constexpr int Seed = 1;
    TeamComponent healthier, weaker;
    healthier.CurrentHealth = 20;
    weaker.CurrentHealth = 10;
    EXPECT_EQ(MakeModel().TryGetBattleDrawWinner(/*winner=*/nullptr, healthier, weaker, Seed), nullptr)
        << "Usually, draws are allowed.";

    // A model keeps one tournament configuration for its whole life, so the test makes a new model
    // after this change.
    catalogs.classic.allowBattleDraws = false;
    const BattleStateModel model = MakeModel();
    EXPECT_EQ(model.TryGetBattleDrawWinner(/*winner=*/nullptr, healthier, weaker, Seed), &healthier);
    // With the teams swapped, the same team wins. This shows that health decides and not the
    // position of the argument.
    EXPECT_EQ(model.TryGetBattleDrawWinner(/*winner=*/nullptr, weaker, healthier, Seed), &healthier);
    EXPECT_EQ(model.TryGetBattleDrawWinner(/*winner=*/&weaker, healthier, weaker, Seed), nullptr)
        << "This battle has a winner, so it is no draw.";
}

TEST_F(BattleStateModelTest, TheSeedDecidesBetweenEqualTeams)
{
    catalogs.classic.allowBattleDraws = false;
    const BattleStateModel model = MakeModel();
    TeamComponent teamA, teamB;
    teamA.CurrentHealth = teamB.CurrentHealth = 20;
    std::set<const TeamComponent*> winners;
    // Each seed is asked twice, because the winner may depend on the seed but not on earlier
    // calls. A null result would also be noticed, as it would add a third entry to the set.
    for (int seed = 0; seed < 20; seed++)
    {
        const TeamComponent* winner = model.TryGetBattleDrawWinner(nullptr, teamA, teamB, seed);
        EXPECT_EQ(model.TryGetBattleDrawWinner(nullptr, teamA, teamB, seed), winner) << seed;
        winners.insert(winner);
    }
    EXPECT_EQ(winners, (std::set<const TeamComponent*>{&teamA, &teamB})) << "Each team wins with some seeds.";
}

TEST_F(BattleStateModelTest, TheFastestSpeedIsLostWithTheBattlePass)
{
    player->BattlePass = New<BattlePassData>();
    player->BattlePass->HasPremium = true;
    // The same model is used before and after the pass loses its premium. The factor falls from
    // 2.5 to 1 without a new selection, so the model must look at the pass in each call instead of
    // remembering it.
    BattleStateModel model = MakeModel();
    model.SetSelectedSpeedup(SpeedupOptionData::Speedup2);
    EXPECT_EQ(model.GetSelectedSpeedupFactor(), 2.5f);
    EXPECT_EQ(model.GetSpeed2State(), SpeedupButtonState::Enabled);

    player->BattlePass->HasPremium = false;
    EXPECT_EQ(model.GetSelectedSpeedupFactor(), 1) << "The battle has its normal speed.";
    EXPECT_EQ(model.GetSpeed2State(), SpeedupButtonState::Locked);
}

TEST_F(BattleStateModelTest, ALostSingleBattleCostsAllHealth)
{
    // The damage is the remaining health of 50, not the maximum of 100. IsLoserEliminated then
    // gets exactly this amount, which is the limit at which nothing is left.
    const RoundDamageData damage = MakeModel().GetHeroBattleDamage(/*playerWon=*/false, /*aliveChampions=*/{});
    EXPECT_EQ(damage.FinalDamage, RemainingHealth);
    EXPECT_TRUE(MakeModel().IsLoserEliminated(/*playerWon=*/false, damage.FinalDamage));
}

TEST_F(BattleStateModelTest, TheResultScreenShowsTheDamage)
{
    // The damage goes from one model to the next: 50 health minus 50 damage leaves 0. As both
    // sides refer to the player's army, damage applied to the original hero would show in the last
    // check.
    const RoundDamageData damage = MakeModel().GetHeroBattleDamage(/*playerWon=*/false, /*aliveChampions=*/{});
    const BattleOverStateModel result(*application, player,
        {.Player = {.Army = player->Army},
            .Enemy = {.Army = player->Army},
            .BattleOverData = {.BattleDamage = damage}});
    EXPECT_EQ(result.BattleResult(), BattleResult::Lost);
    EXPECT_EQ(result.Player.Army->Hero->Health(), 0) << "The loser of a single battle loses all health.";
    EXPECT_EQ(player->Army->Hero->Health(), RemainingHealth)
        << "The result screen only changes its own copy of the hero.";
}

TEST_F(BattleStateModelTest, AFinishedTournamentResumesThePausedTournament)
{
    // The constructor of the fixture has started this tournament. Creating a second one pauses it,
    // and finishing the second must bring back the same object, not a copy.
    const Ref<TournamentData> paused = player->CurrentTournament();
    application->Tournament.Handler.CreateAndSetTournament({}, New<TournamentParametersData>("classic", "arena"));
    EXPECT_EQ(paused->State, TournamentState::Paused);
    EXPECT_NE(player->CurrentTournament()->Id, paused->Id);

    application->Tournament.Handler.FinishTournament(player->CurrentTournament());
    EXPECT_EQ(player->CurrentTournament(), paused);
}

TEST_F(BattleStateModelTest, ArtifactsAreLostWithTheirTournament)
{
    // The artifact is added after the second tournament has started, so it belongs to that one.
    // The check reads the army through the player again, since finishing may give the player
    // another army.
    application->Tournament.Handler.CreateAndSetTournament({}, New<TournamentParametersData>("classic", "arena"));
    player->Army->Artifacts.Add(New<ArtifactData>());
    application->Tournament.Handler.FinishTournament(player->CurrentTournament());
    EXPECT_TRUE(player->Army->Artifacts.empty());
}

}

}
