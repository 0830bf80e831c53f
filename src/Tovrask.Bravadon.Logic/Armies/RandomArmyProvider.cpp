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

Ref<ArmyData> RandomArmyProvider::GetArmy()
{
    const int width = args.BoardSpecification.Width;
    const int ownHalf = args.BoardSpecification.Height / 2;
    const auto army = New<ArmyData>();
    for (int missing = std::min(args.ChampionsInFormation, width * ownHalf); missing > 0; missing--)
    {
        const auto champion = New<PlacedChampionData>();
        do
        {
            const int x = random.Next(0, width);
            champion->Position = New<ChampionPositionData>(x, random.Next(0, ownHalf));
        } while (army->GetChampionAtTile(champion->Position->X, champion->Position->Y));
        champion->Id = DrawAny(args.Catalogs.ChampionsCatalog->entries, random)->id;
        champion->Level = args.ChampionsLevel;
        army->AddChampion(champion);
    }
    army->Hero = New<HeroData>(DrawAny(args.Catalogs.HeroesCatalog->entries, random)->id, args.HeroLevel);
    return army;
}

}
