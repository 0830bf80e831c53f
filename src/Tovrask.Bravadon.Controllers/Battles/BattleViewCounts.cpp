#include "Tovrask.Bravadon.Controllers/Battles/BattleViewCounts.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

namespace Tovrask::Bravadon::Controllers
{

void BattleViewCounts::AddArena(const std::string& arenaId)
{
    const Config::ArenaCatalogEntry* arena = catalogs.ArenasCatalog->GetEntry(arenaId);
    if (!arena)
        return; // The error is reported when the battle creates its views.

    Add(assets.Load<Config::BoardViewConfig>(arena->boardViewConfig).boardWorldViewPrefabRef);
    Add(assets.Load<Config::ArenaViewConfig>(arena->arenaViewConfig).arenaWorldViewPrefabRef);
}

void BattleViewCounts::AddHero(const Data::ArmyData& army)
{
    if (const auto* hero = army.Hero ? catalogs.HeroesCatalog->GetEntry(army.Hero->Id) : nullptr)
        Add(assets.Load<Config::HeroViewConfig>(hero->viewConfig).heroWorldViewPrefabRef);
}

void BattleViewCounts::AddArmy(const Data::ArmyData& army)
{
    AddHero(army);
    for (const Ref<Data::PlacedChampionData>& placed : army.Champions)
    {
        const Config::ChampionCatalogEntry* champion = catalogs.GetChampionOrMinionEntry(placed->Id);
        if (!champion)
            continue; // The error is reported when the battle creates its views.

        const auto& config = assets.Load<Config::ChampionViewConfig>(champion->viewConfig);
        Add(config.championWorldViewRef);
        Add(config.championBattleUiViewRef);
    }
}

void BattleViewCounts::Add(const AssetReference& view)
{
    ++counts[assets.Load<AssetBundles::ViewTemplate>(view).Name()];
}

}
