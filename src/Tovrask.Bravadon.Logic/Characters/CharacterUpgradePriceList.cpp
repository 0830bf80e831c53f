#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::CdnItemConfigs;
using Config::RaritiesCatalog;

namespace
{

int GetPriceByRarity(const CharacterUpgradePriceList::Row& row, const Config::RaritiesCatalogEntry& rarity)
{
    if (rarity.id == RaritiesCatalog::CommonRarity)
        return row.Common;
    if (rarity.id == RaritiesCatalog::RareRarity)
        return row.Rare;
    if (rarity.id == RaritiesCatalog::LegendaryRarity)
        return row.Legendary;
    if (rarity.id == RaritiesCatalog::MythicRarity)
        return row.Mythic;

    throw NotImplementedException(Format("Price for rarity type: {0} is not defined.", rarity.id));
}

}

CharacterUpgradePriceList CharacterUpgradePriceList::OfChampions(const ApplicationConfigurations& configurations)
{
    return CharacterUpgradePriceList(configurations.Get(&CdnItemConfigs::ChampionUpgradePriceList));
}

CharacterUpgradePriceList CharacterUpgradePriceList::OfHeroes(const ApplicationConfigurations& configurations)
{
    return CharacterUpgradePriceList(configurations.Get(&CdnItemConfigs::HeroUpgradePriceList));
}

BackendConfigs::CharacterUpgradePrice CharacterUpgradePriceList::GetPrice(
    int wantedCharacterLevel, const Rarity& characterRarity) const
{
    BackendConfigs::CharacterUpgradePrice price;
    for (const Ref<Row>& row : rows)
    {
        if (row->Level != wantedCharacterLevel)
            continue;

        const int amount = GetPriceByRarity(*row, characterRarity);
        if (row->Currency == "tokens")
            price.TokenCurrencyPrice = amount;
        else
            price.SecondCurrencyPrice = {row->Currency, amount};
    }
    return price;
}

int CharacterUpgradePriceList::GetDuplicatesToLevel(int currentLevel, int toLevel, const Rarity& characterRarity) const
{
    int cards = 0;
    for (int level = currentLevel + 1; level <= toLevel; level++)
        cards += GetPrice(level, characterRarity).TokenCurrencyPrice;
    return cards;
}

int CharacterUpgradePriceList::GetDuplicatesToMaxLevel(int currentCharacterLevel, const Rarity& characterRarity) const
{
    return GetDuplicatesToLevel(currentCharacterLevel, GetMaxLevel(), characterRarity);
}

}
