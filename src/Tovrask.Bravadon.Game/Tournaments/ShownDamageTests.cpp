#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/EndOfRoundStatsUiView.h"
#include "Tovrask.Bravadon.Views/Battles/RoundDamageWorldView.h"

namespace Tovrask::Bravadon::Game
{

class ShownDamageTest : public PlayedTournamentTest
{
protected:
    std::shared_ptr<Controllers::SimulationController> WaitForSimulation()
    {
        const auto top = [this] { return game->Machine().CurrentState(); };
        game->WaitUntil([&] { return top() && top()->Id() == "BattleIntroState"; }, "the intro");
        return Need(dynamic_cast<const Controllers::IRequireSimulation*>(top())).SimulationController();
    }

    std::string WaitForShownDamage()
    {
        const auto* damage =
            game->Find<Views::RoundDamageWorldView>()->property("finalDamageText").value<Host::TextComponent*>();
        game->WaitUntil([&] { return !damage->Text().empty(); }, "the damage");
        return damage->Text();
    }

    std::string TextOfResult(const char* part) const
    {
        return game->Find<Views::EndOfRoundStatsUiView>()->property(part).value<Host::TextComponent*>()->Text();
    }
};

TEST_F(ShownDamageTest, MindControlledChampionsAddToTheDamage)
{
    const auto parameters = NewParameters("classic");
    Context().Application.OnboardingContext.CompletePvpTournament(); // This is not the player's first tournament.
    Start(parameters, NewOpponents(1));
    GoOnUntil("TournamentState");
    FillBoard();
    const size_t champions = Player().Army->Champions.size();
    game->Tap("Battle");

    // A battle ends if the last enemy is under mind control, because no champion fights for the enemy any more. Here,
    // all enemies die, and then one of them returns to life on the player's side.
    const auto battle = WaitForSimulation();
    const Subscription ended = battle->Events().OnBattleEnded.Subscribe(
        [&battle](Simulation::TeamComponent* winner)
        {
            Simulation::ChampionComponent& controlled = *battle->GetEnemyChampions().front();
            controlled.Team = winner;
            controlled.Health = Simulation::Fix::One;
        });
    GoOnUntil("BattleState");
    for (Simulation::ChampionComponent* champion : battle->GetEnemyChampions())
        champion->Health = Simulation::Fix::Zero;

    constexpr int ControlledChampion = 1;
    constexpr int Hero = 1;
    const std::string damage = std::to_string(champions + ControlledChampion + Hero);
    EXPECT_EQ(WaitForShownDamage(), "-" + damage)
        << "In the first battle, the winner's hero and each of its living champions cause a damage of 1.";

    game->WaitFor<Views::BattleOverStateUiView>();
    game->WaitUntilAtRest();
    EXPECT_EQ(TextOfResult("damageText"), damage);
    EXPECT_EQ(TextOfResult("championsDamageText"), std::to_string(champions + ControlledChampion));
    EXPECT_EQ(TextOfResult("heroDamageText"), std::to_string(Hero));
}

}
