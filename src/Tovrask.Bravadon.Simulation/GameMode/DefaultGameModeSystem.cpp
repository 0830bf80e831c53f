#include "Tovrask.Bravadon.Simulation/GameMode/DefaultGameModeSystem.h"

namespace Tovrask::Bravadon::Simulation
{

bool DefaultGameModeSystem::IsBattleOver() const
{
    const TeamComponent* loser = simulationData.GameModeStatus->LosingTeam;
    return loser && loser->CurrentHealth <= Fix::Zero && loser->AliveChampionsCounter < 1 &&
           loser->AliveMinionsCounter < 1;
}

}
