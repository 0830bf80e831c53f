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

// The data for colouring tiles: which champions exceed the army's limits, and how far a champion can attack.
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
    int GetTileRadiusForChampion(std::string_view championId) const; // the champion's attack range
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

    // Returns the champion's synergies with the other champions of the army. `championPosition` is the champion's own
    // tile, or null if the champion is not on the board.
    std::vector<SynergyBetweenChampions> GetSynergies(
        std::string_view championId, const Data::ChampionPositionData* championPosition = nullptr);
    const Config::SynergyCatalogEntry* GetSynergy(std::string_view championId1, std::string_view championId2);

private:
    const Ref<Data::ArmyData> army;
    const Config::Catalogs& catalogs;
    SynergyProvider synergyProvider;
};

// The model of the board while the player places champions.
class ChampionPositionerModel
{
public:
    // `enemyArmy` may be null.
    ChampionPositionerModel(Ref<Data::ArmyData> playerArmy, Ref<Data::ArmyData> enemyArmy,
        const Config::Catalogs& catalogs, IChampionPositioner& championPositioner, const OnboardingContext& onboarding);

    IChampionPositioner& ChampionPositioner;
    const TileLimitAndRangeHighlighterModel TileHighlighterModel;
    Logic::SynergyLineModel SynergyLineModel;

    bool AreSynergiesEnabled() const; // true after synergies were introduced to the player

    // Returns the player's free tile that is nearest to this champion's preferred position. The distance in rows counts
    // more than the distance in columns.
    std::optional<Simulation::TileInfo> GetAvailableTileForChampion(std::string_view championId,
        const std::vector<Simulation::TileInfo>& allTiles, int boardWidth, int boardHeight) const;
    const Config::ChampionCatalogEntry& GetChampionCatalogEntry(std::string_view championId) const;

    struct ChampionOnTile
    {
        Ref<Data::PlacedChampionData> Champion; // Null when the tile is empty.
        bool IsEnemy = false;
    };
    ChampionOnTile GetChampionAtTile(int x, int y) const;
    bool HasAnyValidChampionOnBoard() const; // true if one of the player's champions may fight

private:
    const Ref<Data::ArmyData> playerArmy;
    const Ref<Data::ArmyData> enemyArmy;
    const Config::Catalogs& catalogs;
    const OnboardingContext& onboarding;
};

}
