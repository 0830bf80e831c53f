#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassConfigs.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using BackendConfigs::BackendRewardType;

namespace
{

// Returns null if the tier has no reward on this track.
Ref<BattlePassRewardData> ToData(
    const Ref<BackendConfigs::BattlePassTierReward>& reward, const BackendRewardProvider& provider)
{
    if (!reward)
        return nullptr;

    const Config::CatalogEntry* entry = &provider.GetReward(*reward->Reward);
    if (reward->Reward->Type == BackendRewardType::Chest)
    {
        auto data = New<ChestBattlePassRewardData>();
        data->Chest = As<Config::ChestCatalogEntry>(entry);
        data->ChestAmount = reward->Amount;
        return data;
    }
    if (reward->Reward->Type == BackendRewardType::Hero)
    {
        auto data = New<HeroBattlePassRewardData>();
        data->Hero = As<Config::HeroCatalogEntry>(entry);
        data->Currency = New<CurrencyData>(data->Hero->upgradeCurrency, reward->Amount);
        return data;
    }
    if (reward->Reward->Type == BackendRewardType::Champion)
    {
        auto data = New<ChampionBattlePassRewardData>();
        data->Champion = As<Config::ChampionCatalogEntry>(entry);
        data->Currency = New<CurrencyData>(data->Champion->upgradeCurrency, reward->Amount);
        return data;
    }
    auto data = New<CurrencyBattlePassRewardData>();
    data->Currency = New<CurrencyData>(As<Config::CurrencyCatalogEntry>(entry), reward->Amount);
    return data;
}

}

BattlePassConfigs::BattlePassConfigs(const List<Ref<BackendConfigs::BattlePassValues>>& passes)
{
    for (const auto& pass : passes)
        this->passes.Add(pass->Id, pass);
}

Ref<BattlePassData> BattlePassConfigs::GetBattlePassById(
    std::string_view battlePassId, const BackendRewardProvider& rewardProvider) const
{
    const auto* values = passes.TryGet(battlePassId);
    if (!values)
        return nullptr;

    auto pass = New<BattlePassData>();
    CopyMembers(**values, *pass);
    for (const auto& tier : (*values)->TierRewards)
    {
        pass->FreeRewards.Add(ToData(tier->FreeReward, rewardProvider));
        pass->PremiumRewards.Add(ToData(tier->PremiumReward, rewardProvider));
    }
    return IsValid(pass.Get()) ? pass : nullptr;
}

List<Ref<BattlePassData>> BattlePassConfigs::GetAllBattlePassDatas(const BackendRewardProvider& rewardProvider) const
{
    auto all = List<Ref<BattlePassData>>::New();
    for (const auto [id, values] : passes)
        if (auto pass = GetBattlePassById(id, rewardProvider))
            all.Add(pass);
    return all;
}

}
