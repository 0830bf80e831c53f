#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"

namespace Tovrask::Bravadon::Logic
{

using Config::UpgradeCharacterType;
using Data::CurrencyData;

namespace
{

bool Covers(const Data::PlayerUserData& player, const CurrencyData& price)
{
    return GetCurrencyBalance(player, price.Id()) >= price.Amount;
}

}

std::string UpgradePrice::SecondaryCurrencyText() const
{
    const CurrencyData* secondary = SecondaryCurrencyData();
    return secondary ? Format("{0} {1}", secondary->Amount, Need(secondary->Entry).FormattedSpriteText()) : "";
}

CharacterUpgrader::CharacterUpgrader(Ref<Data::PlayerUserData> player, CharacterUpgradePriceList prices,
    const Config::CurrenciesCatalog& currencies, IBanker& banker, UpgradeCharacterType type)
    : player(std::move(player)), prices(std::move(prices)), currencies(currencies), banker(banker), type(type)
{
}

std::optional<UpgradePrice> CharacterUpgrader::GetCharacterUpgradePriceForLevel(
    const Character& character, int level) const
{
    if (level < 1 || level > prices.GetMaxLevel())
        return {};

    const auto price = prices.GetPrice(level, Need(character.rarity));
    const auto& second = price.SecondCurrencyPrice;
    if (price.TokenCurrencyPrice < 0 || (second && (second->ConfigId.empty() || second->Amount < 0)))
        return {}; // The price is invalid.

    UpgradePrice total(&Need(character.upgradeCurrency), price.TokenCurrencyPrice);
    if (second)
        total.Prices.push_back(New<CurrencyData>(&currencies.GetByBackendId(second->ConfigId), second->Amount));
    return total;
}

std::optional<UpgradePrice> CharacterUpgrader::GetCharacterUpgradePrice(const Character& character) const
{
    return GetCharacterUpgradePriceForLevel(character, GetCharacterLevel(character.id) + 1);
}

std::optional<UpgradePrice> CharacterUpgrader::GetPreviousCharacterUpgradePrice(const Character& character) const
{
    return GetCharacterUpgradePriceForLevel(character, GetCharacterLevel(character.id));
}

std::vector<UpgradePrice> CharacterUpgrader::GetCharacterUpgradePricesForFullUpgrade(const Character& character) const
{
    std::vector<UpgradePrice> upgradePrices;
    const int currentLevel = std::max(GetCharacterLevel(character.id), 0); // A locked character has the level -1.
    for (int level = currentLevel + 1; level <= prices.GetMaxLevel(); ++level)
        if (auto price = GetCharacterUpgradePriceForLevel(character, level)) // null if the price is invalid
            upgradePrices.push_back(std::move(*price));
    return upgradePrices;
}

int CharacterUpgrader::GetDuplicatesToUpgradeToMaxLevel(const Character& character) const
{
    return prices.GetDuplicatesToMaxLevel(std::max(GetCharacterLevel(character.id), 0), Need(character.rarity));
}

bool CharacterUpgrader::HasEnoughDuplicatesToUpgradeToMaxLevel(const Character& character) const
{
    return GetCurrencyBalance(*player, Need(character.upgradeCurrency).id) >=
           GetDuplicatesToUpgradeToMaxLevel(character);
}

bool CharacterUpgrader::HasEnoughDuplicatesToUpgrade(const Character& character) const
{
    const auto price = GetCharacterUpgradePrice(character);
    return price && Covers(*player, price->DuplicateCurrencyData());
}

bool CharacterUpgrader::HasEnoughSecondaryCurrencyToUpgrade(const Character& character) const
{
    const auto price = GetCharacterUpgradePrice(character);
    return price && (!price->SecondaryCurrencyData() || Covers(*player, *price->SecondaryCurrencyData()));
}

bool CharacterUpgrader::CanUpgradeCharacter(const Character& character) const
{
    return HasEnoughDuplicatesToUpgrade(character) && HasEnoughSecondaryCurrencyToUpgrade(character);
}

bool CharacterUpgrader::TryUpgradeCharacter(const Character& character)
{
    const auto price = GetCharacterUpgradePrice(character); // null at the highest level
    if (!price || !banker.TryTakeCurrency(*price))
        return false;

    OnCharacterUpgraded(character.id);
    for (const auto& quest : GetAllActiveQuests(*player))
        quest->OnUpgradeCharacter(type);
    return true;
}

ChampionUpgrader::ChampionUpgrader(Ref<Data::PlayerUserData> player, CharacterUpgradePriceList prices,
    const Config::CurrenciesCatalog& currencies, IBanker& banker)
    : CharacterUpgrader(std::move(player), std::move(prices), currencies, banker, UpgradeCharacterType::Champion)
{
}

ChampionUpgrader::ChampionUpgrader(Ref<Data::PlayerUserData> player, const ApplicationContext& application)
    : ChampionUpgrader(std::move(player), CharacterUpgradePriceList::OfChampions(application.Configurations),
          *application.Catalogs.CurrenciesCatalog, application.Banker)
{
}

int ChampionUpgrader::GetCharacterLevel(std::string_view id) const { return GetChampionLevel(*player, id); }

void ChampionUpgrader::OnCharacterUpgraded(std::string_view id) { UpgradeChampion(*player, id); }

HeroUpgrader::HeroUpgrader(Ref<Data::PlayerUserData> player, const ApplicationContext& application)
    : CharacterUpgrader(std::move(player), CharacterUpgradePriceList::OfHeroes(application.Configurations),
          *application.Catalogs.CurrenciesCatalog, application.Banker, UpgradeCharacterType::Hero)
{
}

int HeroUpgrader::GetCharacterLevel(std::string_view id) const { return GetHeroLevel(*player, id); }

void HeroUpgrader::OnCharacterUpgraded(std::string_view id) { UpgradeHero(*player, id); }

bool DisplayUpgradeGlow(bool isUpgradable, const Data::CharacterData& character)
{
    if (!isUpgradable)
        return false;
    if (!character.BecameUpgradableOn)
        throw ArgumentException("Character is upgradable but BecameUpgradableOn isn't set");

    return !character.DetailsCheckedOn || *character.DetailsCheckedOn < *character.BecameUpgradableOn;
}

}
