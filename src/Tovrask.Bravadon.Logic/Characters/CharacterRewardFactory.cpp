#include "Tovrask.Bravadon.Logic/Characters/CharacterRewardFactory.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

CharacterRewardFactory::CharacterRewardFactory(const PlayerUserData& player, const ApplicationContext& application)
    : player(player),
      championPrices(CharacterUpgradePriceList::OfChampions(application.Configurations)),
      heroPrices(CharacterUpgradePriceList::OfHeroes(application.Configurations))
{
}

CharacterRewardData CharacterRewardFactory::GetChampionRewardData(
    const ChampionCatalogEntry& champion, int amount, bool hasRewardBeenApplied, const CurrencyData* reward) const
{
    CharacterRewardData card = MakeCard(champion, GetChampionLevel(player, champion.id), championPrices, amount);
    card.RewardType = RewardType::Champion;
    card.HasRewardAlreadyBeenAdded = hasRewardBeenApplied;
    card.IsNewCard = IsNewChampionCard(champion, amount, hasRewardBeenApplied, reward);
    card.CanUpgrade =
        card.CardCurrencyToUpgrade != 0 && amount + card.CardCurrencyBalance >= card.CardCurrencyToUpgrade;
    return card;
}

CharacterRewardData CharacterRewardFactory::GetHeroRewardData(
    const HeroCatalogEntry& hero, int amount, bool hasRewardBeenApplied, const CurrencyData* reward) const
{
    CharacterRewardData card = MakeCard(hero, GetHeroLevel(player, hero.id), heroPrices, amount);
    card.RewardType = RewardType::Hero;
    card.HasRewardAlreadyBeenAdded = hasRewardBeenApplied;
    card.IsNewCard = IsNewHeroCard(hero, amount, hasRewardBeenApplied, reward);
    return card;
}

bool CharacterRewardFactory::IsNewChampionCard(
    const ChampionCatalogEntry& champion, int amount, bool hasRewardBeenApplied, const CurrencyData* reward) const
{
    if (!hasRewardBeenApplied)
        return !IsChampionObtained(player, champion.id);
    return !player.ChampionStatistics.Contains(champion.id) && GetChampionLevel(player, champion.id) == 1 &&
           AreFirstCards(champion, amount, reward);
}

bool CharacterRewardFactory::IsNewHeroCard(
    const HeroCatalogEntry& hero, int amount, bool hasRewardBeenApplied, const CurrencyData* reward) const
{
    if (!hasRewardBeenApplied)
        return !IsHeroObtained(player, hero.id);
    return GetHeroLevel(player, hero.id) == hero.startingLevel && AreFirstCards(hero, amount, reward);
}

std::vector<GridReward> CharacterRewardFactory::GetGridRewards(
    const List<Ref<CurrencyData>>& rewards, bool hasRewardBeenApplied) const
{
    std::vector<GridReward> cards;
    for (const Ref<CurrencyData>& reward : rewards)
    {
        GridReward card = GetGridReward(reward, hasRewardBeenApplied);
        for (GridReward& earlier : cards)
        {
            if (!card.CharacterRewardData || earlier.CurrencyData->Entry != reward->Entry)
                continue;

            earlier.CharacterRewardData->ViewCardBalance += card.CharacterRewardData->CardAmount;
            card.CharacterRewardData->ViewCardBalance += earlier.CharacterRewardData->CardAmount;
        }
        cards.push_back(std::move(card));
    }
    return cards;
}

GridReward CharacterRewardFactory::GetGridReward(const Ref<CurrencyData>& reward, bool hasRewardBeenApplied) const
{
    GridReward card{.CurrencyData = reward};
    const ICharacterCatalogEntry* character = TryGetCharacterOfCards(Need(reward->Entry));
    if (!character)
        return card;

    if (const auto* champion = dynamic_cast<const ChampionCatalogEntry*>(character))
        card.CharacterRewardData = GetChampionRewardData(*champion, reward->Amount, hasRewardBeenApplied, reward.Get());
    else
        card.CharacterRewardData = GetHeroRewardData(
            dynamic_cast<const HeroCatalogEntry&>(*character), reward->Amount, hasRewardBeenApplied, reward.Get());
    card.CharacterRewardData->ViewCardBalance = reward->AmountToShow;
    return card;
}

CharacterRewardData CharacterRewardFactory::MakeCard(
    const ICharacterCatalogEntry& character, int level, const CharacterUpgradePriceList& prices, int amount) const
{
    CharacterRewardData card;
    card.CharacterId = character.id;
    card.Level = level;
    card.IsMaxLevel = level >= prices.GetMaxLevel();
    card.CardAmount = amount;
    card.CardCurrencyBalance = GetCurrencyBalance(player, Need(character.upgradeCurrency).id);
    card.CardCurrencyToUpgrade = prices.GetPrice(level + 1, Need(character.rarity)).TokenCurrencyPrice;
    card.RarityEntry = character.rarity;
    return card;
}

bool CharacterRewardFactory::AreFirstCards(
    const ICharacterCatalogEntry& character, int amount, const CurrencyData* reward) const
{
    const CurrencyCatalogEntry& cards = Need(character.upgradeCurrency);
    return amount >= 1 && amount == (reward ? reward->AmountToShow : GetCurrencyBalance(player, cards.id));
}

}
