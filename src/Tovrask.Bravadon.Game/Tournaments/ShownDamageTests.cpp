#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Views/Battles/RoundDamageWorldView.h"

namespace Tovrask::Bravadon::Game
{

using ShownDamageTest = PlayedTournamentTest;

TEST_F(ShownDamageTest, MindControlledChampionsAddToTheDamage)
{
    const auto parameters = NewParameters("classic");
    Context().Application.OnboardingContext.CompletePvpTournament();
    Start(parameters, NewOpponents(1));
    GoOnUntil("TournamentState");
    FillBoard();
    const size_t champions = Player().Army->Champions.size();
    game->Tap("Battle");
    const auto top = [&] { return game->Machine().CurrentState(); };
    game->WaitUntil([&] { return top() && top()->Id() == "BattleIntroState"; }, "the intro");
    const auto battle = Need(dynamic_cast<const Controllers::IRequireSimulation*>(top())).SimulationController();

    // A battle ends if the last enemy is under mind control, because no champion fights for the enemy any more. Here,
    // all enemies die, and then one of them returns to life on the player's side.
    bool hasEnded = false;
    const Subscription ended = battle->Events().OnBattleEnded.Subscribe(
        [&](Simulation::TeamComponent* winner)
        {
            Simulation::ChampionComponent& controlled = *battle->GetEnemyChampions().front();
            controlled.Team = winner;
            controlled.Health = Simulation::Fix::One;
            hasEnded = true;
        });
    GoOnUntil("BattleState");
    for (Simulation::ChampionComponent* champion : battle->GetEnemyChampions())
        champion->Health = Simulation::Fix::Zero;
    game->WaitUntil([&] { return hasEnded; }, "the end of the battle");

    const auto* loss =
        game->Find<Views::RoundDamageWorldView>()->property("finalDamageText").value<Host::TextComponent*>();
    game->WaitUntil([&] { return !loss->Text().empty(); }, "the damage");
    constexpr int ControlledChampion = 1;
    constexpr int Hero = 1;
    EXPECT_EQ(loss->Text(), "-" + std::to_string(champions + ControlledChampion + Hero))
        << "In the first battle, the winner's hero and each of its living champions cause a damage of 1.";
}

}
