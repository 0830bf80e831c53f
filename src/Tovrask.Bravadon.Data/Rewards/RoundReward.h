#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalogEntry;
struct ChampionCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

struct ArtifactBattleReward;
struct ChampionBattleReward;
struct CurrencyData;
struct StaminaBattleReward;

// All kinds of rewards. Code that handles every kind uses std::visit. If a kind is added, the compiler then reports
// each place that does not handle it.
using RewardKind = std::variant<const ArtifactBattleReward*, const ChampionBattleReward*, const StaminaBattleReward*>;

// A reward that the player can choose before a battle.
struct Reward
{
    std::string RewardGuid; // Each time a reward is offered, it gets a new guid.
    std::string LocalizedRewardType;

    virtual ~Reward() = default;
    virtual RewardKind Kind() const = 0;
};

struct ArtifactBattleReward : Reward
{
    RewardKind Kind() const override { return this; }

    const Config::ArtifactsCatalogEntry* ArtifactCatalogEntry = nullptr;
    int PotentialTier = 0; // the tier that the artifact reaches with the offered copies
    bool HasPlayerSeenArtifactBefore = false;
    int CurrentTier = 0;
    int ArtifactRewardCount = 0;
    bool HasActiveSynergy = false; // true if a placed champion benefits from the artifact
};

struct ChampionBattleReward : Reward
{
    RewardKind Kind() const override { return this; }

    const Config::ChampionCatalogEntry* ChampionCatalogEntry = nullptr;
    CharacterRewardData RewardData;
    int CurrencyRewardAmount = 0; // the coins that the player gets instead if the champion needs no more cards
};

struct StaminaBattleReward : Reward
{
    RewardKind Kind() const override { return this; }

    const Config::ChampionCatalogEntry* Champion = nullptr;
    int ChampionLevel = 0;
    Ref<CharacterStaminaData> ChampionStamina; // the stamina at the time of the offer
    int StaminaAmount = 0;
};

// A cell of a reward grid, with an amount of a currency. Cards of a character are a currency, too. For them,
// CharacterRewardData is set.
struct GridReward
{
    std::optional<Data::CharacterRewardData> CharacterRewardData;
    Ref<Data::CurrencyData> CurrencyData;
};

}
