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

// Whoever must know all kinds asks with std::visit: the compiler then names each place that lacks a new one.
using RewardKind = std::variant<const ArtifactBattleReward*, const ChampionBattleReward*, const StaminaBattleReward*>;

// A choice offered before a battle.
struct Reward
{
    std::string RewardGuid; // A new one for each choice.
    std::string LocalizedRewardType;

    virtual ~Reward() = default;
    virtual RewardKind Kind() const = 0;
};

struct ArtifactBattleReward : Reward
{
    RewardKind Kind() const override { return this; }

    const Config::ArtifactsCatalogEntry* ArtifactCatalogEntry = nullptr;
    int PotentialTier = 0; // With the copies offered.
    bool HasPlayerSeenArtifactBefore = false;
    int CurrentTier = 0;
    int ArtifactRewardCount = 0;
    bool HasActiveSynergy = false; // A placed champion profits.
};

struct ChampionBattleReward : Reward
{
    RewardKind Kind() const override { return this; }

    const Config::ChampionCatalogEntry* ChampionCatalogEntry = nullptr;
    CharacterRewardData RewardData;
    int CurrencyRewardAmount = 0; // What the cards are worth in coins.
};

struct StaminaBattleReward : Reward
{
    RewardKind Kind() const override { return this; }

    const Config::ChampionCatalogEntry* Champion = nullptr;
    int ChampionLevel = 0;
    Ref<CharacterStaminaData> ChampionStamina; // A copy.
    int StaminaAmount = 0;
};

// A cell of a reward grid: an amount of currency, and the character when these are its cards.
struct GridReward
{
    std::optional<Data::CharacterRewardData> CharacterRewardData;
    Ref<Data::CurrencyData> CurrencyData;
};

}
