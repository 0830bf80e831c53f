#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

class IChampionPositioner;
class OnboardingContext;

// What the tiles tell about limits and a champion's range.
class TileLimitAndRangeHighlighterModel
{
public:
    TileLimitAndRangeHighlighterModel(
        Ref<Data::ArmyData> army, const Config::Catalogs& catalogs, const IChampionPositioner& championPositioner)
        : army(std::move(army)), catalogs(catalogs), championPositioner(championPositioner)
    {
    }

    bool CanPlaceChampion(const Data::PlacedChampionData& champion, int x, int y) const;
    bool IsChampionExceedingArmyLimit(const Data::PlacedChampionData& champion) const;
    int GetTileRadiusForChampion(std::string_view championId) const; // How far it strikes.
    Ref<Data::PlacedChampionData> GetChampionAtTile(int x, int y) const;

private:
    const Ref<Data::ArmyData> army;
    const Config::Catalogs& catalogs;
    const IChampionPositioner& championPositioner;
};

struct SynergyBetweenChampions
{
    const Config::SynergyCatalogEntry* Synergy = nullptr;
    Ref<Data::PlacedChampionData> Champion;
};

// The lines between champions that share a class or origin.
class SynergyLineModel
{
public:
    SynergyLineModel(Ref<Data::ArmyData> army, const Config::Catalogs& catalogs);

    // With all others of the army. The one on championPosition is the champion itself.
    std::vector<SynergyBetweenChampions> GetSynergies(
        std::string_view championId, const Data::ChampionPositionData* championPosition = nullptr);
    const Config::SynergyCatalogEntry* GetSynergy(std::string_view championId1, std::string_view championId2);

private:
    const Ref<Data::ArmyData> army;
    const Config::Catalogs& catalogs;
    SynergyProvider synergyProvider;
};

// The board as the player places champions on it.
class ChampionPositionerModel
{
public:
    // There may be no enemy.
    ChampionPositionerModel(Ref<Data::ArmyData> playerArmy, Ref<Data::ArmyData> enemyArmy,
        const Config::Catalogs& catalogs, IChampionPositioner& championPositioner, const OnboardingContext& onboarding);

    IChampionPositioner& ChampionPositioner;
    const TileLimitAndRangeHighlighterModel TileHighlighterModel;
    Logic::SynergyLineModel SynergyLineModel;

    bool AreSynergiesEnabled() const; // The player has heard of them.

    // The player's free tile nearest to where this champion likes to stand. The row counts most.
    std::optional<Simulation::TileInfo> GetAvailableTileForChampion(std::string_view championId,
        const std::vector<Simulation::TileInfo>& allTiles, int boardWidth, int boardHeight) const;
    const Config::ChampionCatalogEntry& GetChampionCatalogEntry(std::string_view championId) const;

    struct ChampionOnTile
    {
        Ref<Data::PlacedChampionData> Champion; // Null when the tile is empty.
        bool IsEnemy = false;
    };
    ChampionOnTile GetChampionAtTile(int x, int y) const;
    bool HasAnyValidChampionOnBoard() const; // One of the player's that may fight.

private:
    const Ref<Data::ArmyData> playerArmy;
    const Ref<Data::ArmyData> enemyArmy;
    const Config::Catalogs& catalogs;
    const OnboardingContext& onboarding;
};

}
