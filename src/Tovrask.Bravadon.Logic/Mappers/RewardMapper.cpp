#include "Tovrask.Bravadon.Logic/Mappers/RewardMapper.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using namespace Data;

Ref<BattleRewardData> ToBattleRewardData(const BattleRewardOverrideEntry& entry)
{
    const std::string_view kind = NameOfValue(entry.rewardType);
    if (kind.empty())
        throw ArgumentOutOfRangeException("battleRewardOverrideType");

    auto reward = New<BattleRewardData>();
    reward->Round = entry.roundNumber;
    reward->Reward = kind;
    reward->Common = entry.commonProbability;
    reward->Rare = entry.rareProbability;
    reward->Legendary = entry.legendaryProbability;
    reward->Mythic = entry.mythicProbability;
    return reward;
}

Ref<ObtainedRewardData> ToObtainedRewardData(const GridReward& reward)
{
    const CurrencyCatalogEntry& currency = Need(Need(reward.CurrencyData).Entry);
    auto obtained = New<ObtainedRewardData>();
    obtained->Amount = reward.CurrencyData->Amount;
    obtained->Tier = -1; // Only artifacts have a tier.
    switch (currency.type)
    {
    case CurrencyType::Basic:
        obtained->Id = currency.id;
        obtained->Type = RewardType::Currency;
        return obtained;
    case CurrencyType::Champion:
        obtained->Id = Need(As<ChampionCurrencyCatalogEntry>(&currency)->championCatalogEntry).id;
        obtained->Type = RewardType::Champion;
        break;
    case CurrencyType::Hero:
        obtained->Id = Need(As<HeroCurrencyCatalogEntry>(&currency)->heroCatalogEntry).id;
        obtained->Type = RewardType::Hero;
        break;
    case CurrencyType::Progress:
        throw ArgumentOutOfRangeException("reward", currency.id + " is no reward of a grid.");
    }
    // `Obtained` means that the player did not have the character before.
    obtained->Obtained = Need(reward.CharacterRewardData).IsNewCard;
    return obtained;
}

List<Ref<ObtainedRewardData>> ToObtainedRewardData(const std::vector<GridReward>& rewards)
{
    auto obtained = List<Ref<ObtainedRewardData>>::New();
    for (const GridReward& reward : rewards)
        obtained.Add(ToObtainedRewardData(reward));
    return obtained;
}

}
