#include "Tovrask.Bravadon.Controllers/RankedMode/RankedViewDataLoader.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankTexts.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankBadgeUiView.h"

namespace Tovrask::Bravadon::Controllers
{

const Config::RankViewConfig& RankedViewDataLoader::LoadRank(const Config::RankCatalogEntry& rank) const
{
    return assets.Load<Config::RankViewConfig>(rank.viewConfig);
}

const Config::RankViewConfig* RankedViewDataLoader::TryLoadRankGroup(std::string_view id) const
{
    return id.empty() ? nullptr : &LoadRank(catalogs.RanksCatalog->GetHighestRankFromGroup(id));
}

void RankedViewDataLoader::ShowRank(Views::RankPanelUiView& panel, const Config::RankCatalogEntry& rank) const
{
    panel.SetData(LoadRank(rank), Logic::GetLocalizedRankName(rank));
}

std::vector<Data::TooltipRewardViewData> RankedViewDataLoader::LoadRewards(
    const std::vector<Data::RankedLeaderboardRewardUnit>& units) const
{
    std::vector<Data::TooltipRewardViewData> rewards;
    for (const auto& [id, amount] : units)
    {
        const Config::CurrencyCatalogEntry* currency = catalogs.CurrenciesCatalog->TryGetByBackendId(id);
        if (const Config::ChestCatalogEntry* chest = catalogs.ChestsCatalog->GetByBackendId(id))
            rewards.push_back(
                {assets.Load<Config::ChestUiViewConfig>(chest->uiViewConfig).chestClosedSprite, amount, true});
        else if (currency && currency->viewConfig.RuntimeKeyIsValid())
            rewards.push_back({assets.Load<Config::CurrencyViewConfig>(currency->viewConfig).rewardGridIcon, amount});
        else
            Report(std::make_exception_ptr(ArgumentException("There is no picture of the reward " + id + ".")));
    }
    return rewards;
}

}
