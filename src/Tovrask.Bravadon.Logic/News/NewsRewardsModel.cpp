#include "Tovrask.Bravadon.Logic/News/NewsRewardsModel.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/News/NewsRewardsList.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Data;

namespace
{

List<Ref<NewsRewardConfig>> GetRows(const ApplicationContext& application, const std::string& rewardId)
{
    return NewsRewardsList(application.Configurations.Get(&CdnItemConfigs::NewsRewardsList)).GetRewardsById(rewardId);
}

std::shared_ptr<GridRewardPresent> MakeChestPresent(const Config::CatalogEntry& goods)
{
    const auto present = std::make_shared<GridRewardChestPresent>();
    present->Chest = dynamic_cast<const Config::ChestCatalogEntry*>(&goods);
    if (!present->Chest)
        throw ArgumentException("Reward is not a chest!");
    return present;
}

std::shared_ptr<GridRewardPresent> MakePresent(const NewsRewardConfig& row, const BackendRewardProvider& rewards)
{
    BackendReward query;
    query.Type = row.Type;
    query.Filter = row.Filter;
    query.Id = row.Id;
    const Config::CatalogEntry& goods = rewards.GetReward(query);
    if (row.Type == BackendRewardType::Chest)
        return MakeChestPresent(goods); // `row.Amount` is not used, because a row always grants one chest.

    const auto present = std::make_shared<GridRewardCurrencyPresent>();
    present->Rewards.Add(New<CurrencyData>(&GetCurrencyOfReward(goods), row.Amount));
    return present;
}

}

bool NewsRewardsModel::WasRewardCollected(const std::string& rewardId) const
{
    return user.CurrentPlayer()->News->CollectedRewards.Contains(rewardId);
}

std::vector<std::shared_ptr<GridRewardPresent>> NewsRewardsModel::GetGridRewards(const std::string& rewardId) const
{
    if (WasRewardCollected(rewardId))
        return {};

    const BackendRewardProvider rewards(*user.CurrentPlayer(), application.Catalogs);
    List<Ref<NewsRewardConfig>> rows = GetRows(application, rewardId);
    const auto isChest = [](const Ref<NewsRewardConfig>& row) { return row->Type == BackendRewardType::Chest; };
    std::ranges::stable_sort(rows, {}, isChest); // The chests come last.
    std::vector<std::shared_ptr<GridRewardPresent>> presents;
    for (const Ref<NewsRewardConfig>& row : rows)
        presents.push_back(MakePresent(*row, rewards));
    return presents;
}

void NewsRewardsModel::CollectReward(const std::string& rewardId)
{
    if (!WasRewardCollected(rewardId) && !GetRows(application, rewardId).empty())
        user.CurrentPlayer()->News->CollectedRewards.Add(rewardId);
}

}
