#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Views/Battles/RoundDamageWorldView.h"

namespace Tovrask::Bravadon::Game
{

using ShownDamageTest = PlayedTournamentTest;

// The last champion of the losing army is under mind control and fights for the winner. Therefore the battle ends at
// once.
TEST_F(ShownDamageTest, AChampionUnderMindControlAddsToTheDamageThatIsShown)
{
    const auto parameters = NewParameters("classic");
    Context().Application.OnboardingContext.CompletePvpTournament();
    Start(parameters, NewOpponents(1));
    GoOnUntil("TournamentState");
    FillBoard();
    game->Tap("Battle");
    const auto top = [&] { return game->Machine().CurrentState(); };
    game->WaitUntil([&] { return top() && top()->Id() == "BattleIntroState"; }, "the intro");
    const auto battle = Need(dynamic_cast<const Controllers::IRequireSimulation*>(top())).SimulationController();
    std::string expected;
    const Subscription ended = battle->Events().OnBattleEnded.Subscribe(
        [&](Simulation::TeamComponent* winner)
        {
            Simulation::ChampionComponent& held = *battle->GetEnemyChampions().front();
            held.Team = winner;
            held.Health = Simulation::Fix::One;
            expected = "-" + std::to_string(battle->GetAliveChampions(*winner, true).size() + 1); // plus the hero
        });
    GoOnUntil("BattleState");
    for (Simulation::ChampionComponent* champion : battle->GetEnemyChampions())
        champion->Health = Simulation::Fix::Zero;
    game->WaitUntil([&] { return !expected.empty(); }, "the end of the battle");
    const auto* loss =
        game->Find<Views::RoundDamageWorldView>()->property("finalDamageText").value<Host::TextComponent*>();
    game->WaitUntil([&] { return !loss->Text().empty(); }, "the damage");
    EXPECT_EQ(loss->Text(), expected);
}

}
