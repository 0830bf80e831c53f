#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::BattleRewardRow;
using Config::RaritiesCatalog;
using Data::BattleRewardType;

std::vector<std::pair<const Config::RaritiesCatalogEntry*, float>> RewardWeights::ConstructRarityWeightDictionary(
    const RaritiesCatalog& rarities) const
{
    return {
        {rarities.GetEntry(RaritiesCatalog::CommonRarity), CommonChance},
        {rarities.GetEntry(RaritiesCatalog::RareRarity), RareChance},
        {rarities.GetEntry(RaritiesCatalog::LegendaryRarity), LegendaryChance},
        {rarities.GetEntry(RaritiesCatalog::MythicRarity), MythicChance},
    };
}

const BattleRewardRow* BattleRewardList::TryGetRow(int round) const
{
    return Config::Lookup::FirstOrNull(rows, [=](const BattleRewardRow& row) { return row.Round == round; });
}

RewardWeights BattleRewardList::WeightsOf(int round, std::string_view reward) const
{
    const BattleRewardRow* found = Config::Lookup::FirstOrNull(
        rows, [=](const BattleRewardRow& row) { return row.Round == round && row.Reward == reward; });
    const BattleRewardRow& row = found ? *found : *rows.back(); // The last row also counts for all later rounds.
    return {
        .CommonChance = row.Common,
        .RareChance = row.Rare,
        .LegendaryChance = row.Legendary,
        .MythicChance = row.Mythic,
    };
}

BattleRewardType BattleRewardList::GetRewardTypeForRound(int round) const
{
    const BattleRewardRow* row = TryGetRow(round);
    return GetRewardType(row ? row->Reward : rows.back()->Reward);
}

BattleRewardType BattleRewardList::GetRewardType(std::string_view reward)
{
    for (const auto type : {BattleRewardType::Champion, BattleRewardType::Artifact, BattleRewardType::Chest})
        if (NameOfValue(type) == reward)
            return type;

    throw NotImplementedException("Wrong reward type specified in configuration.");
}

List<std::string> BattleRewardList::TryGetRewardIdsForRound(int round) const
{
    const BattleRewardRow* row = TryGetRow(round);
    return row && !row->Ids.empty() ? row->Ids : nullptr;
}

BackendConfigs::RewardCardAmount BattleRewardChampionAmountList::GetRewardAmountByRarityAndLeague(
    const Config::RaritiesCatalogEntry& championRarity, std::string_view leagueBackendId) const
{
    const auto* row = Config::Lookup::FirstOrNull(rows, [&](const BackendConfigs::BattleRewardChampionAmountRow& row)
        { return row.RarityId == championRarity.backendId && row.LeagueId == leagueBackendId; });
    if (!row)
        throw NotImplementedException("No amount could be found for chosen league and rarity");

    return {row->MinAmount, row->MaxAmount};
}

}
