#pragma once

#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalogEntry;
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArtifactData;
struct PlacedChampionData;
}

namespace Tovrask::Bravadon::Logic
{

// Rewards that the player already owns, but has not yet seen flying into the hub.
class HubRewardAnimationModel
{
public:
    using Rewards = std::vector<std::shared_ptr<Data::HubReward>>;
    using RewardProvider = Rewards (*)(const Data::PlayerUserData&); // returns the rewards that the hub can show

    HubRewardAnimationModel(
        Ref<Data::PlayerUserData> player, const Config::Catalogs& catalogs, RewardProvider provider = GetHubRewards)
        : player(std::move(player)), catalogs(catalogs), provider(provider)
    {
    }

    Rewards GetRewards() const; // in the order in which they fly in
    bool ShouldPlay() const;    // False without rewards, and in focus mode.
    void Dequeue(const Data::HubReward& reward) const;

    int GetBalance(const std::string& currencyId) const; // 0 for a currency that the player does not have
    const List<Ref<Data::ArtifactData>>& PlayerArtifacts() const;

    const Config::ArtifactsCatalogEntry& GetArtifact(const std::string& artifactId) const;
    bool IsHeroArtifact(const std::string& artifactId) const;
    bool IsTransformAllArtifact(const std::string& artifactId) const;
    bool IsIncreaseArmyLimitArtifact(const std::string& artifactId) const;
    std::vector<Ref<Data::PlacedChampionData>> GetAffectedChampions(
        const std::string& artifactId, bool useEnemyArmy) const;

private:
    const Ref<Data::PlayerUserData> player;
    const Config::Catalogs& catalogs;
    const RewardProvider provider;
};

}
