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
    std::string RewardGuid; // the guid of the reward that the card shows
    std::string LocalizedReward;

    virtual ~IRewardViewData() = default;
};

struct ImprovedSynergy
{
    const Config::SynergyViewConfig* ViewConfig = nullptr;
    Simulation::SynergyData SynergyData; // the synergy as it will be after the champion has joined the army
};

// Cards of a champion, or stamina for a tired champion.
struct ChampionRewardViewData : IRewardViewData
{
    ChampionPanelCardData Champion;
    std::string LocalizedCharacterName;
    std::optional<Data::CharacterRewardData> CharacterRewardData; // null for stamina
    std::vector<ImprovedSynergy> ImprovedSynergies;
    int StaminaRewardAmount = 0;
    int CurrencyValue = 0; // the coins that the player gets instead if the champion needs no more cards
};

struct ArtifactRewardViewData : IRewardViewData
{
    std::string ArtifactId;
    const Config::ArtifactViewConfig* ViewConfig = nullptr;
    std::string ArtifactName;
    std::string ArtifactDescription;
    Host::Color RarityColor;
    AssetReference SynergyIcon; // the class or origin that the artifact affects; may be empty
    int CurrentArtifactTier = 0;
    int PotentialArtifactTier = 0; // the tier that the artifact reaches with this reward
    bool IsArtifactNew = false;
    bool HasActiveSynergy = false; // true if a placed champion benefits from the artifact
};

}
