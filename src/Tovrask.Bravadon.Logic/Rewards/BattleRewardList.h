#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Battles/BattleRewardRow.h"

namespace Tovrask::Bravadon::Config
{
struct RaritiesCatalog;
struct RaritiesCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
enum class BattleRewardType;
}

namespace Tovrask::Bravadon::Logic
{

// How likely each rarity is.
struct RewardWeights
{
    float CommonChance = 0;
    float RareChance = 0;
    float LegendaryChance = 0;
    float MythicChance = 0;

    // Returns the rarities with their weights, from the lowest to the highest rarity. Random draws go through them in
    // this order.
    std::vector<std::pair<const Config::RaritiesCatalogEntry*, float>> ConstructRarityWeightDictionary(
        const Config::RaritiesCatalog& rarities) const;
};

// The rewards of a tournament's rounds. Round 0 is before the first battle. Rounds beyond the end of the table use the
// reward type and the weights of its last row.
class BattleRewardList
{
public:
    explicit BattleRewardList(List<Ref<BackendConfigs::BattleRewardRow>> rows) : rows(std::move(rows)) {}

    RewardWeights GetChampionRewardWeightsForRound(int round) const { return WeightsOf(round, "Champion"); }
    RewardWeights GetArtifactRewardWeightsForRound(int round) const { return WeightsOf(round, "Artifact"); }
    bool HasRewardForRound(int round) const { return TryGetRow(round) != nullptr; }
    Data::BattleRewardType GetRewardTypeForRound(int round) const;
    List<std::string> TryGetRewardIdsForRound(int round) const; // Null if the round draws from all rewards.

    static Data::BattleRewardType GetRewardType(std::string_view reward);

private:
    const BackendConfigs::BattleRewardRow* TryGetRow(int round) const;
    RewardWeights WeightsOf(int round, std::string_view reward) const;

    List<Ref<BackendConfigs::BattleRewardRow>> rows;
};

// How many cards of a champion a round gives.
class BattleRewardChampionAmountList
{
public:
    explicit BattleRewardChampionAmountList(List<Ref<BackendConfigs::BattleRewardChampionAmountRow>> rows)
        : rows(std::move(rows))
    {
    }

    BackendConfigs::RewardCardAmount GetRewardAmountByRarityAndLeague(
        const Config::RaritiesCatalogEntry& championRarity, std::string_view leagueBackendId) const;

private:
    List<Ref<BackendConfigs::BattleRewardChampionAmountRow>> rows;
};

}
