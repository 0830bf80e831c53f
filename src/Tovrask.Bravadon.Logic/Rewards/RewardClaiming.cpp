#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Config::ChampionCurrencyCatalogEntry;
using Config::HeroCurrencyCatalogEntry;

namespace
{

void ObtainCharacterOfCards(PlayerUserData& player, const CurrencyData& reward)
{
    if (const auto* cards = dynamic_cast<const ChampionCurrencyCatalogEntry*>(reward.Entry))
    {
        const Config::ChampionCatalogEntry& champion = Need(cards->championCatalogEntry);
        if (!IsChampionObtained(player, champion.id))
            ObtainChampion(player, champion);
    }
    if (const auto* cards = dynamic_cast<const HeroCurrencyCatalogEntry*>(reward.Entry))
    {
        const Config::HeroCatalogEntry& hero = Need(cards->heroCatalogEntry);
        if (!IsHeroObtained(player, hero.id))
            ObtainHero(player, hero);
    }
}

// Returns the reward's place in this order: currencies, champions, heroes, artifacts.
int GetSortIndex(const std::shared_ptr<HubReward>& reward)
{
    const auto* currency = dynamic_cast<const HubCurrencyReward*>(reward.get());
    if (!currency) // The reward is an artifact.
        return 3;
    if (currency->CurrencyType == Config::CurrencyType::Hero)
        return 2;
    if (currency->CurrencyType == Config::CurrencyType::Champion)
        return 1;
    return 0;
}

}

void ClaimReward(PlayerUserData& player, IBanker& banker, const CurrencyData& reward)
{
    ObtainCharacterOfCards(player, reward);
    banker.GiveCurrency(reward);
}

void ClaimRewardAndSendGcData(PlayerUserData& player, IBanker& banker, const CurrencyData& reward, RewardSource source)
{
    ObtainCharacterOfCards(player, reward);
    banker.GiveCurrencyAndSendGcEvent(reward, source);
}

void EnqueueHubReward(PlayerUserData& player, std::shared_ptr<HubReward> reward)
{
    // The player has already received the reward. The hub only shows an animation, once for each kind of reward.
    const auto isOfSameKind = [&](const auto& queued) { return queued->GetGroupId() == reward->GetGroupId(); };
    if (std::ranges::none_of(player.HubRewardQueue, isOfSameKind))
        player.HubRewardQueue.push_back(std::move(reward));
}

std::shared_ptr<HubReward> GetHubReward(const CurrencyData& reward)
{
    std::shared_ptr<HubCurrencyReward> hubReward;
    if (const auto* character = TryGetCharacterOfCards(Need(reward.Entry)))
    {
        const auto characterReward = std::make_shared<HubCharacterReward>();
        characterReward->CharacterId = character->id;
        hubReward = characterReward;
    }
    else
        hubReward = std::make_shared<HubCurrencyReward>();

    hubReward->Amount = reward.Amount;
    hubReward->CurrencyId = reward.Id();
    hubReward->CurrencyType = Need(reward.Entry).type;
    return hubReward;
}

void EnqueueRewards(PlayerUserData& player, const List<Ref<CurrencyData>>& rewards)
{
    for (const Ref<CurrencyData>& reward : rewards)
        EnqueueHubReward(player, GetHubReward(*reward));
}

std::vector<std::shared_ptr<HubReward>> GetHubRewards(const PlayerUserData& player)
{
    std::vector<std::shared_ptr<HubReward>> rewards = player.HubRewardQueue;
    std::ranges::stable_sort(rewards, {}, GetSortIndex);
    return rewards;
}

// Returns only basic currencies. The other rewards stay in the queue for the home screen.
std::vector<std::shared_ptr<HubReward>> GetDungeonHubRewards(const PlayerUserData& player)
{
    std::vector<std::shared_ptr<HubReward>> rewards;
    for (const auto& reward : player.HubRewardQueue)
        if (const auto* currency = dynamic_cast<const HubCurrencyReward*>(reward.get());
            currency && currency->CurrencyType == Config::CurrencyType::Basic)
            rewards.push_back(reward);
    return rewards;
}

}
