#include "Tovrask.Bravadon.Simulation/Systems/SummonerSystem.h"

namespace Tovrask::Bravadon::Simulation
{
void SummonerSystem::Run()
{
    const auto isObsolete = [](const ComponentHandle<ChampionComponent>& minion)
    { return !minion.TryGet() || minion.TryGet()->IsDead(); };
    for (auto [summoner, champion] : summonerFilter)
        std::erase_if(summoner.ChildMinions, isObsolete);
}
}
