#include "Tovrask.Bravadon.Logic/Armies/RandomArmyProvider.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

// The army must leave at least one of these tiles free.
Ref<ChampionPositionData> DrawFreePosition(const ArmyData& army, int width, int height, FixedPoint::Random& random)
{
    while (true)
    {
        const int x = random.Next(0, width);
        const int y = random.Next(0, height);
        if (!army.GetChampionAtTile(x, y))
            return New<ChampionPositionData>(x, y);
    }
}

}

Ref<ArmyData> RandomArmyProvider::GetArmy()
{
    const int width = args.BoardSpecification.Width;
    const int ownHalf = args.BoardSpecification.Height / 2;
    const int numberOfChampions = std::min(args.ChampionsInFormation, width * ownHalf); // at most one on each tile
    const auto army = New<ArmyData>();
    for (int i = 0; i < numberOfChampions; ++i)
    {
        const auto champion = New<PlacedChampionData>();
        champion->Position = DrawFreePosition(*army, width, ownHalf, random);
        champion->Id = DrawAny(args.Catalogs.ChampionsCatalog->entries, random)->id;
        champion->Level = args.ChampionsLevel;
        army->AddChampion(champion);
    }
    army->Hero = New<HeroData>(DrawAny(args.Catalogs.HeroesCatalog->entries, random)->id, args.HeroLevel);
    return army;
}

}
