#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{

struct HeroData;

// A tile of the board.
struct ChampionPositionData : Record
{
    static constexpr int PrimeNumber = 53; // must be larger than the number of columns of any board

    int X = 0;
    int Y = 0;
    RECORD_TYPE

    ChampionPositionData() = default;
    ChampionPositionData(int x, int y) : X(x), Y(y) {}

    int Hash() const { return X + PrimeNumber * (Y + 1); }

    // Compares row by row. The result is negative if this tile comes first.
    int CompareTo(const ChampionPositionData& other) const { return Hash() - other.Hash(); }
};

// Factors for the champion's own values at its level. If a factor is empty, the value stays unchanged.
struct ChampionStatisticAdjustmentsData : Record
{
    std::optional<float> Attack;
    std::optional<float> AttackSpeed;
    std::optional<float> Health;
    std::optional<float> Defense;
    RECORD_TYPE
};

struct PlacedChampionData : Record
{
    Ref<ChampionPositionData> Position = New<ChampionPositionData>();
    std::string Id;
    int Level = 0;
    Ref<ChampionStatisticAdjustmentsData> StatisticAdjustments = New<ChampionStatisticAdjustmentsData>();
    RECORD_TYPE

    PlacedChampionData() = default;
    PlacedChampionData(std::string id, int level, Ref<ChampionPositionData> position = New<ChampionPositionData>())
        : Position(std::move(position)), Id(std::move(id)), Level(level)
    {
    }
};

struct ArtifactData : Record
{
    std::string Id;
    int Count = 0;
    RECORD_TYPE

    ArtifactData() = default;
    ArtifactData(std::string id, int count) : Id(std::move(id)), Count(count) {}
};

struct BattleModifierData : Record
{
    std::string Id;
    std::string TargetClassOrigin;
    int Amount = 0;
    RECORD_TYPE

    BattleModifierData() = default;
    BattleModifierData(std::string id, std::string targetClassOrigin, int amount)
        : Id(std::move(id)), TargetClassOrigin(std::move(targetClassOrigin)), Amount(amount)
    {
    }
};

struct ArmyData : Record
{
    List<Ref<PlacedChampionData>> Champions;
    Ref<HeroData> Hero;
    List<Ref<ArtifactData>> HeroArtifacts; // the artifacts that the hero has at its level
    List<Ref<ArtifactData>> Artifacts;     // all artifacts, including the hero's
    List<Ref<BattleModifierData>> BattleModifiers;
    bool HasToShowArmyIncreaseSize = false;
    RECORD_TYPE

    Simulation::SynergiesData Synergies; // not saved; must be calculated again when the army changes

    ArmyData() = default;
    explicit ArmyData(List<Ref<PlacedChampionData>> champions) : Champions(std::move(champions)) {}

    void AddChampion(Ref<PlacedChampionData> champion);
    void AddChampions(const List<Ref<PlacedChampionData>>& championsToAdd);
    void RemoveChampion(const Ref<PlacedChampionData>& champion);
    void RemoveAllChampions();
    void SwapChampions(const List<Ref<PlacedChampionData>>& newChampions);
    Ref<PlacedChampionData> GetChampionAtTile(int x, int y) const; // Null when the tile is empty.
    bool ContainsChampion(std::string_view championId) const;

    void ClearHeroArtifacts();
    void AddHeroArtifacts(const Config::Catalogs& catalogs);

    // Returns copies of the artifacts that were won, without the hero's artifacts.
    List<Ref<ArtifactData>> GetRewardedArtifacts() const;
    int GetNumberOfArtifacts() const; // does not count the hero's artifacts
};

enum class ChampionReplacementMode
{
    Swap,
    Remove,
};

struct ChampionReplacementInfo
{
    ChampionReplacementMode Mode;
    std::string ReplacedChampionId;
};

// How a champion was placed on the board or removed from it.
enum class ChampionPlacementMode
{
    Drag,
    DoubleClick,
    UseButton,
    Click,
};

enum class ChampionRemovalReason
{
    Auto,
    ExceedingLimit,
    Manual,
};

}
