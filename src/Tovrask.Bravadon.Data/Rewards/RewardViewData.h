#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactViewConfig;
struct SynergyViewConfig;
}

namespace Tovrask::Bravadon::Data
{

// What a reward's card shows.
struct IRewardViewData
{
    std::string RewardGuid; // Of the reward itself.
    std::string LocalizedReward;

    virtual ~IRewardViewData() = default;
};

struct ImprovedSynergy
{
    const Config::SynergyViewConfig* ViewConfig = nullptr;
    Simulation::SynergyData SynergyData; // as it would be with the champion
};

// Cards of a champion, or stamina for one that tires.
struct ChampionRewardViewData : IRewardViewData
{
    ChampionPanelCardData Champion;
    std::string LocalizedCharacterName;
    std::optional<Data::CharacterRewardData> CharacterRewardData; // None for stamina.
    std::vector<ImprovedSynergy> ImprovedSynergies;
    int StaminaRewardAmount = 0;
    int CurrencyValue = 0; // What the cards are worth in coins, which replace them when they are of no use.
};

struct ArtifactRewardViewData : IRewardViewData
{
    std::string ArtifactId;
    const Config::ArtifactViewConfig* ViewConfig = nullptr;
    std::string ArtifactName;
    std::string ArtifactDescription;
    Host::Color RarityColor;
    AssetReference SynergyIcon; // Of the class or origin that it concerns, if any.
    int CurrentArtifactTier = 0;
    int PotentialArtifactTier = 0; // With this one.
    bool IsArtifactNew = false;
    bool HasActiveSynergy = false; // A placed champion profits.
};

}
