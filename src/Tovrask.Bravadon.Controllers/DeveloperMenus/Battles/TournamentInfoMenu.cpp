#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

std::string DescribeArmy(const Data::ArmyData* army, int numberOfBattle)
{
    if (!army || !army->Hero)
        return "| no army\n";

    const Data::HeroData& hero = *army->Hero;
    const bool hasWon = hero.HealthLostInLastBattle <= 0; // The winner of a battle loses no health.
    const std::string previousResult = numberOfBattle == 1 ? "/" : Format("{0}", hasWon);
    return Format("| lvl: {0} | health: {1} / {2} ({3} %) | health lost prev: {4} | won prev: {5}\n", hero.Level,
        hero.Health(), hero.MaxHealth, hero.HealthPercentage(), hero.HealthLostInLastBattle, previousResult);
}

}

// Shows the results of the tournament, and the heroes of the player and of all opponents.
class TournamentInfoMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override { return {Text("TournamentInfo", Player().IsInTournament() ? Describe() : "")}; }

private:
    std::string Describe() const
    {
        const Data::TournamentData& tournament = *Player().CurrentTournament();
        const Data::BattleResults results = Logic::GetBattleResults(tournament);
        std::string text = Format("\ntournament number: {0}\nround number: {1}\n", Player().NumberOfTournamentsPlayed(),
            tournament.NumberOfCurrentRound);
        text += Format("number of wins: {0}\nnumber of draws: {1}\nnumber of losses: {2}\n", results.NumberOfWins,
            results.NumberOfDraws, results.NumberOfLosses);
        text += "------ player ------\n| " + Player().User->Name + "\n" +
                DescribeArmy(Player().Army.Get(), tournament.NumberOfCurrentBattle);

        int number = 0;
        for (const Ref<Data::TournamentOpponentData>& opponent : tournament.Opponents)
        {
            const auto battle = Logic::GetBattleForRound(*opponent, tournament.NumberOfCurrentRound);
            text += Format("------ opponent {0} ------\n| {1} ({2})\n| num of all battles: {3}", ++number,
                opponent->User->Name, opponent->Id, opponent->Battles.size());
            text += Format(" | num of current round: {0}\n", battle ? battle->NumberOfCurrentRound : 0);
            text += DescribeArmy(battle ? battle->Army.Get() : nullptr, tournament.NumberOfCurrentBattle);
        }
        return text;
    }
};

DEVELOPER_MENU(TournamentInfoMenu)

}
