#include "Tovrask.Bravadon.Simulation.Balancing/BattleReport.h"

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
    text << "\n"
         << NameOf(team) << std::setw(24 - 6) << "level" << std::setw(16) << "health" << std::setw(10) << "damage"
         << std::setw(10) << "received" << std::setw(10) << "healing"
         << "\n";
    for (const ChampionComponent& champion : GetAllChampions(world))
    {
        if (champion.BaseTeam != &team || champion.Replaced)
            continue;

        const ChampionStatisticsComponent& statistics = *champion.Statistics;
        const std::string health = champion.IsDead() ? "dead"
                                                     : std::to_string(champion.Health.AsInt()) + " / " +
                                                           std::to_string(champion.Status.MaxHealth.AsInt());
        text << "  " << std::left << std::setw(16) << champion.Id << std::right << std::setw(6)
             << champion.Level().AsInt() << std::setw(16) << health << std::setw(10) << statistics.TotalDamageDealt
             << std::setw(10) << statistics.ReceivedDamage << std::setw(10) << statistics.HealingDone << "\n";
    }
    if (const HeroComponent* hero = GetTeamHero(world, team))
        text << "  " << std::left << std::setw(16) << hero->Id << std::right << std::setw(6) << hero->Level().AsInt()
             << std::setw(16) << "hero" << std::setw(10) << hero->Statistics->TotalDamageDealt << std::setw(10) << ""
             << std::setw(10) << hero->Statistics->HealingDone << "\n";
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
    if (const VerificationSession* frames = battle.StateVerifier ? battle.StateVerifier->CurrentSession() : nullptr)
        text << "\n"
             << frames->VerificationHashes().size() << " frames, hash " << frames->GetVerificationHash() << "\n";
    return text.str();
}

}
