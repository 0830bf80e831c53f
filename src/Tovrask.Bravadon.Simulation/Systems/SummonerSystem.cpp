#include "Tovrask.Bravadon.Simulation/Systems/SummonerSystem.h"

namespace Tovrask::Bravadon::Simulation
{

void SummonerSystem::Run()
{
    for (auto [summoner, champion] : summonerFilter)
        summoner.RemoveObsoleteMinions();
}

}
