#pragma once

#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"

namespace Tovrask::Bravadon::Config
{
enum class UpgradeCharacterType;
struct CurrenciesCatalog;
struct ICharacterCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct CharacterData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The price of an upgrade: cards of the character, and in most cases also a second currency.
struct UpgradePrice : Price
{
    using Price::Price;

    const Data::CurrencyData& DuplicateCurrencyData() const { return *Prices[0]; }
    const Data::CurrencyData* SecondaryCurrencyData() const { return Prices.size() > 1 ? Prices[1].Get() : nullptr; }
    std::string SecondaryCurrencyText() const; // amount with the picture of the currency; empty if there is none
};

// Upgrades champions or heroes by one level, and calculates the prices.
class CharacterUpgrader
{
public:
    using Character = Config::ICharacterCatalogEntry;

    virtual ~CharacterUpgrader() = default;

    // Returns no price for a level that cannot be bought.
    std::optional<UpgradePrice> GetCharacterUpgradePriceForLevel(const Character& character, int level) const;
    std::optional<UpgradePrice> GetCharacterUpgradePrice(const Character& character) const; // the next level's price
    std::optional<UpgradePrice> GetPreviousCharacterUpgradePrice(const Character& character) const;
    std::vector<UpgradePrice> GetCharacterUpgradePricesForFullUpgrade(const Character& character) const;

    int GetDuplicatesToUpgradeToMaxLevel(const Character& character) const;
    bool HasEnoughDuplicatesToUpgradeToMaxLevel(const Character& character) const;
    bool HasEnoughDuplicatesToUpgrade(const Character& character) const;
    bool HasEnoughSecondaryCurrencyToUpgrade(const Character& character) const;
    bool CanUpgradeCharacter(const Character& character) const;
    bool IsCharacterMaxLevel(std::string_view id) const { return GetCharacterLevel(id) >= prices.GetMaxLevel(); }

    bool TryUpgradeCharacter(const Character& character);

    virtual int GetCharacterLevel(std::string_view id) const = 0; // -1 if the character is locked

protected:
    CharacterUpgrader(Ref<Data::PlayerUserData> player, CharacterUpgradePriceList prices,
        const Config::CurrenciesCatalog& currencies, IBanker& banker, Config::UpgradeCharacterType type);

    virtual void OnCharacterUpgraded(std::string_view id) = 0;

    const Ref<Data::PlayerUserData> player;

private:
    const CharacterUpgradePriceList prices;
    const Config::CurrenciesCatalog& currencies;
    IBanker& banker;
    const Config::UpgradeCharacterType type;
};

class ChampionUpgrader : public CharacterUpgrader
{
public:
    ChampionUpgrader(Ref<Data::PlayerUserData> player, CharacterUpgradePriceList prices,
        const Config::CurrenciesCatalog& currencies, IBanker& banker);
    ChampionUpgrader(Ref<Data::PlayerUserData> player, const ApplicationContext& application);

    int GetCharacterLevel(std::string_view id) const override;

protected:
    void OnCharacterUpgraded(std::string_view id) override;
};

class HeroUpgrader : public CharacterUpgrader
{
public:
    HeroUpgrader(Ref<Data::PlayerUserData> player, const ApplicationContext& application);

    int GetCharacterLevel(std::string_view id) const override;

protected:
    void OnCharacterUpgraded(std::string_view id) override;
};

// Returns whether the character has become ready for an upgrade and the player has not looked at it since.
bool DisplayUpgradeGlow(bool isUpgradable, const Data::CharacterData& character);

}
