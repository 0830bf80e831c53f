#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
struct HeroCatalogEntry;
struct ICharacterCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct CharacterRewardData;
struct CurrencyData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Creates the data of reward cards, before or after the rewards were granted.
class CharacterRewardFactory
{
public:
    CharacterRewardFactory(const Data::PlayerUserData& player, const ApplicationContext& application);

    Data::CharacterRewardData GetChampionRewardData(const Config::ChampionCatalogEntry& champion, int amount,
        bool hasRewardBeenApplied, const Data::CurrencyData* reward = nullptr) const;
    Data::CharacterRewardData GetHeroRewardData(const Config::HeroCatalogEntry& hero, int amount,
        bool hasRewardBeenApplied, const Data::CurrencyData* reward = nullptr) const;
    bool IsNewChampionCard(const Config::ChampionCatalogEntry& champion, int amount, bool hasRewardBeenApplied,
        const Data::CurrencyData* reward = nullptr) const;
    bool IsNewHeroCard(const Config::HeroCatalogEntry& hero, int amount, bool hasRewardBeenApplied,
        const Data::CurrencyData* reward = nullptr) const;

    // If several rewards belong to the same character, all their cards show the combined balance.
    std::vector<Data::GridReward> GetGridRewards(
        const List<Ref<Data::CurrencyData>>& rewards, bool hasRewardBeenApplied) const;
    Data::GridReward GetGridReward(const Ref<Data::CurrencyData>& reward, bool hasRewardBeenApplied) const;

private:
    Data::CharacterRewardData MakeCard(const Config::ICharacterCatalogEntry& character, int level,
        const CharacterUpgradePriceList& prices, int amount) const;
    bool AreFirstCards(
        const Config::ICharacterCatalogEntry& character, int amount, const Data::CurrencyData* reward) const;

    const Data::PlayerUserData& player;
    const CharacterUpgradePriceList championPrices;
    const CharacterUpgradePriceList heroPrices;
};

}
