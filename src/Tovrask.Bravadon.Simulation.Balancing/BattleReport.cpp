#include "Tovrask.Bravadon.Simulation.Balancing/BattleReport.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Simulation/BattleSimulation.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

#include <iomanip>
#include <sstream>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

const char* NameOf(const TeamComponent& team) { return team.TileSide == TileSide::Bottom ? "Team A" : "Team B"; }

void DescribeTeam(std::ostream& text, const TeamComponent& team, World& world)
{
    constexpr const char* Row = "{0,-18}{1,6}{2,16}{3,10}{4,10}{5,10}\n";
    text << "\n" << Format(Row, NameOf(team), "level", "health", "damage", "received", "healing");
    for (const ChampionComponent& champion : GetAllChampions(world))
    {
        if (champion.BaseTeam != &team)
            continue;
        if (champion.Replaced)
            continue; // The replacement of this champion is listed instead.

        const ChampionStatisticsComponent& statistics = *champion.Statistics;
        std::string health = "dead";
        if (!champion.IsDead())
            health = Format("{0} / {1}", champion.Health.AsInt(), champion.Status.MaxHealth.AsInt());
        text << Format(Row, "  " + champion.Id, champion.Level().AsInt(), health, statistics.TotalDamageDealt,
            statistics.ReceivedDamage, statistics.HealingDone);
    }
    // A hero cannot be attacked, so it has no health and receives no damage.
    if (const HeroComponent* hero = GetTeamHero(world, team))
        text << Format(Row, "  " + hero->Id, hero->Level().AsInt(), "hero", hero->Statistics->TotalDamageDealt, "",
            hero->Statistics->HealingDone);
}

}

std::string DescribeBattle(BattleSimulation& battle)
{
    SimulationSystemData& data = battle.SimulationSystemData;
    const GameModeStatus& status = *data.GameModeStatus;
    const bool isOver = data.SimulationState() == SimulationState::EndBattle;

    std::ostringstream text;
    text << std::fixed << std::setprecision(1);
    if (status.WinningTeam)
        text << NameOf(*status.WinningTeam) << (isOver ? " has won" : " leads");
    else
        text << "Nobody leads";
    text << " after " << status.BattleDuration.AsDoubleUnsafe() << " seconds.\n";
    for (const TileSide side : {TileSide::Bottom, TileSide::Top})
        if (const TeamComponent* team = GetTeamWithTileSide(data.EcsWorld, side))
            DescribeTeam(text, *team, data.EcsWorld);

    const VerificationSession* frames = battle.StateVerifier ? battle.StateVerifier->CurrentSession() : nullptr;
    if (frames)
        text << "\n"
             << frames->VerificationHashes().size() << " frames, hash " << frames->GetVerificationHash() << "\n";
    return text.str();
}

}
