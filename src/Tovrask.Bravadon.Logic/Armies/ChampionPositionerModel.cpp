#include "Tovrask.Bravadon.Logic/Armies/ChampionPositionerModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/ChampionTileProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

const Simulation::ChampionSpecification& GetSpecification(const Config::Catalogs& catalogs, std::string_view championId)
{
    return Need(catalogs.GetChampionOrMinionEntry(championId)).Specification();
}

}

bool TileLimitAndRangeHighlighterModel::CanPlaceChampion(const PlacedChampionData& champion, int x, int y) const
{
    // A champion from the panel has no position yet. It replaces the champion on the tile.
    const Ref<PlacedChampionData> replaced = champion.Position ? nullptr : GetChampionAtTile(x, y);
    if (!replaced)
        return championPositioner.CanAddChampion(champion);

    // The rules read the shared army. So the replaced champion leaves this army while the rules are checked.
    const List<Ref<PlacedChampionData>> all = army->Champions;
    const Finally restore([&] { army->Champions = all; });
    List<Ref<PlacedChampionData>> remaining(all.begin(), all.end());
    remaining.Remove(replaced);
    army->Champions = remaining;
    return championPositioner.CanAddChampion(champion);
}

bool TileLimitAndRangeHighlighterModel::IsChampionExceedingArmyLimit(const PlacedChampionData& champion) const
{
    return championPositioner.IsChampionExceedingFormationConstraints(champion);
}

int TileLimitAndRangeHighlighterModel::GetTileRadiusForChampion(std::string_view championId) const
{
    return GetSpecification(catalogs, championId).AttackRange;
}

Ref<PlacedChampionData> TileLimitAndRangeHighlighterModel::GetChampionAtTile(int x, int y) const
{
    return army->GetChampionAtTile(x, y);
}

SynergyLineModel::SynergyLineModel(Ref<ArmyData> army, const Config::Catalogs& catalogs)
    : army(std::move(army)),
      catalogs(catalogs),
      synergyProvider(Need(catalogs.ChampionsCatalog), Need(catalogs.SynergiesCatalog))
{
}

std::vector<SynergyBetweenChampions> SynergyLineModel::GetSynergies(
    std::string_view championId, const ChampionPositionData* championPosition)
{
    std::vector<SynergyBetweenChampions> synergies;
    for (const auto& other : army->Champions)
    {
        if (championPosition && other->Position->Hash() == championPosition->Hash())
            continue;
        if (const Config::SynergyCatalogEntry* synergy = GetSynergy(championId, other->Id))
            synergies.push_back({synergy, other});
    }
    return synergies;
}

const Config::SynergyCatalogEntry* SynergyLineModel::GetSynergy(
    std::string_view championId1, std::string_view championId2)
{
    const Simulation::SynergyData synergy =
        synergyProvider.GetSynergy(GetSpecification(catalogs, championId1), GetSpecification(catalogs, championId2));
    return synergy.IsNull() ? nullptr : &synergyProvider.GetSynergyEntry(synergy.Id);
}

ChampionPositionerModel::ChampionPositionerModel(Ref<ArmyData> playerArmy, Ref<ArmyData> enemyArmy,
    const Config::Catalogs& catalogs, IChampionPositioner& championPositioner, const OnboardingContext& onboarding)
    : ChampionPositioner(championPositioner),
      TileHighlighterModel(playerArmy, catalogs, championPositioner),
      SynergyLineModel(playerArmy, catalogs),
      playerArmy(std::move(playerArmy)),
      enemyArmy(std::move(enemyArmy)),
      catalogs(catalogs),
      onboarding(onboarding)
{
}

bool ChampionPositionerModel::AreSynergiesEnabled() const { return onboarding.WasSynergyIntroduced(); }

std::optional<Simulation::TileInfo> ChampionPositionerModel::GetAvailableTileForChampion(std::string_view championId,
    const std::vector<Simulation::TileInfo>& allTiles, int boardWidth, int boardHeight) const
{
    using namespace Simulation;
    return ChampionTileProvider::GetAvailableTile(allTiles, TileSide::Bottom,
        ChampionTileProvider::GetPreferredPosition(GetSpecification(catalogs, championId), boardWidth, boardHeight));
}

const Config::ChampionCatalogEntry& ChampionPositionerModel::GetChampionCatalogEntry(std::string_view championId) const
{
    return Need(catalogs.GetChampionOrMinionEntry(championId));
}

ChampionPositionerModel::ChampionOnTile ChampionPositionerModel::GetChampionAtTile(int x, int y) const
{
    const Ref<PlacedChampionData> enemy = enemyArmy ? enemyArmy->GetChampionAtTile(x, y) : nullptr;
    if (enemy)
        return {.Champion = enemy, .IsEnemy = true};

    return {.Champion = playerArmy->GetChampionAtTile(x, y), .IsEnemy = false};
}

bool ChampionPositionerModel::HasAnyValidChampionOnBoard() const
{
    return std::ranges::any_of(playerArmy->Champions, [this](const auto& champion)
        { return !ChampionPositioner.IsChampionExceedingFormationConstraints(*champion); });
}

}
