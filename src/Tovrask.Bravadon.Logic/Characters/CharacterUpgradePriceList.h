#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Characters/CharacterUpgradePriceListRow.h"

namespace Tovrask::Bravadon::Config
{
struct RaritiesCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

class ApplicationConfigurations;

// The prices of levels. Each level costs cards of the character, which the table calls tokens. Most levels also cost a
// second currency.
class CharacterUpgradePriceList
{
public:
    using Row = BackendConfigs::CharacterUpgradePriceListRow;
    using Rarity = Config::RaritiesCatalogEntry;

    explicit CharacterUpgradePriceList(List<Ref<Row>> rows) : rows(std::move(rows)) {}
    static CharacterUpgradePriceList OfChampions(const ApplicationConfigurations& configurations);
    static CharacterUpgradePriceList OfHeroes(const ApplicationConfigurations& configurations);

    BackendConfigs::CharacterUpgradePrice GetPrice(int wantedCharacterLevel, const Rarity& characterRarity) const;
    int GetDuplicatesToLevel(int currentLevel, int toLevel, const Rarity& characterRarity) const; // In cards.
    int GetDuplicatesToMaxLevel(int currentCharacterLevel, const Rarity& characterRarity) const;
    int GetMaxLevel() const { return rows.back()->Level; }

private:
    List<Ref<Row>> rows;
};

}
