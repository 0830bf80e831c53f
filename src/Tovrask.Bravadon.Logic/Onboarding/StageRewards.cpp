#include "Tovrask.Bravadon.Logic/Onboarding/StageRewards.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using BackendConfigs::BackendRewardType;

ClaimedStageRewards ClaimStageRewards(
    const Config::BattleStageConfig& stage, PlayerUserData& player, const ApplicationContext& application)
{
    const Config::Catalogs& catalogs = application.Catalogs;
    ClaimedStageRewards claimed;
    const auto cards = std::make_shared<GridRewardCurrencyPresent>();
    cards->IsAlreadyRewarded = true;

    const auto grant = [&](const Config::CurrencyCatalogEntry* currency, int amount)
    {
        const auto reward = New<CurrencyData>(currency, amount);
        reward->AmountToShow = GetCurrencyBalance(player, reward->Id()) + amount;
        ClaimRewardAndSendGcData(player, application.Banker, *reward, RewardSource::RoundReward);
        return reward;
    };
    for (const auto& [reward, amount] : stage.rewards)
    {
        switch (reward->Type)
        {
        case BackendRewardType::Currency:
            claimed.Currencies.Add(grant(&catalogs.CurrenciesCatalog->GetByBackendId(reward->Id), amount));
            break;
        case BackendRewardType::Hero:
            cards->Rewards.Add(grant(Need(catalogs.HeroesCatalog->GetByBackendId(reward->Id)).upgradeCurrency, amount));
            break;
        case BackendRewardType::Champion:
            cards->Rewards.Add(grant(catalogs.ChampionsCatalog->GetByBackendId(reward->Id).upgradeCurrency, amount));
            break;
        case BackendRewardType::Chest:
        {
            const auto chest = std::make_shared<GridRewardChestPresent>();
            chest->Chest = catalogs.ChestsCatalog->GetByBackendId(reward->Id);
            chest->Rewards = ChestOpener(player, application, application.Banker).OpenChest(Need(chest->Chest));
            claimed.Presents.push_back(chest);
            break;
        }
        case BackendRewardType::Unlockable:
            if (!LeagueIntermediateRewardData::IsArmySize(reward->Id))
                throw Exception("Only army size unlockable is supported at stage rewards!");

            player.Onboarding->UnlockedArmySize = std::max(player.Onboarding->UnlockedArmySize, amount);
            claimed.HasNewRecruit = true;
            break;
        }
    }
    // So far, `claimed.Presents` contains only chests. The cards are added below.
    application.Banker.OnPresentsGranted.Raise(claimed.Presents, {.Source = RewardSource::RoundReward});
    if (!cards->Rewards.empty())
        claimed.Presents.insert(claimed.Presents.begin(), cards);
    return claimed;
}

int GetPrestigeStageRewards(const Config::BattleStageConfig& stage, const Config::Catalogs& catalogs)
{
    for (const auto& [reward, amount] : stage.rewards)
    {
        if (reward->Id == Need(catalogs.CurrenciesCatalog->prestigePointsEntry).backendId)
            return amount;
    }
    return 0;
}

}
