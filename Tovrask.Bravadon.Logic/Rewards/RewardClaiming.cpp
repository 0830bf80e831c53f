#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Data;
using Config::ChampionCurrencyCatalogEntry;
using Config::HeroCurrencyCatalogEntry;

void ClaimReward(PlayerUserData& player, IBanker& banker, const CurrencyData& reward)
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
    banker.GiveCurrency(reward);
}

void EnqueueHubReward(PlayerUserData& player, std::shared_ptr<HubReward> reward)
{
    const auto isOfItsKind = [&](const auto& queued) { return queued->GetGroupId() == reward->GetGroupId(); };
    if (std::ranges::none_of(player.HubRewardQueue, isOfItsKind))
        player.HubRewardQueue.push_back(std::move(reward));
}

std::shared_ptr<HubReward> GetHubReward(const CurrencyData& reward)
{
    std::shared_ptr<HubCurrencyReward> hubReward = std::make_shared<HubCurrencyReward>();
    const auto setCharacter = [&](const std::string& id)
    {
        const auto character = std::make_shared<HubCharacterReward>();
        character->CharacterId = id;
        hubReward = character;
    };
    if (const auto* cards = dynamic_cast<const ChampionCurrencyCatalogEntry*>(reward.Entry))
        setCharacter(Need(cards->championCatalogEntry).id);
    if (const auto* cards = dynamic_cast<const HeroCurrencyCatalogEntry*>(reward.Entry))
        setCharacter(Need(cards->heroCatalogEntry).id);

    hubReward->Amount = reward.Amount;
    hubReward->CurrencyId = reward.Id();
    hubReward->CurrencyType = Need(reward.Entry).type;
    return hubReward;
}
}
