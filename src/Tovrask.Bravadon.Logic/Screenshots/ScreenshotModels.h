#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalog;
struct ChampionsCatalog;
struct HeroesCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// Gives the player every champion or every hero, so that a developer can take screenshots of them.
class ICharacterScreenshotModel
{
public:
    virtual ~ICharacterScreenshotModel() = default;

    virtual std::vector<std::string> AllCharacters() const = 0; // their ids
    virtual void ObtainCharacter(std::string_view id) = 0;
    virtual void SetCharacterLevel(std::string_view id, int level) = 0;
    virtual int GetCharacterLevel(std::string_view id) const = 0;
};

std::unique_ptr<ICharacterScreenshotModel> NewChampionScreenshotModel(
    Data::PlayerUserData& player, const Config::ChampionsCatalog& champions);
std::unique_ptr<ICharacterScreenshotModel> NewHeroScreenshotModel(
    Data::PlayerUserData& player, const Config::HeroesCatalog& heroes);

// The rewards that one reward screen shows.
struct RewardGroup
{
    std::vector<Data::LockedRewardData> Rewards;

    std::string RewardIdsAsString() const;
};

// The rewards for screenshots of every tier of every artifact. While this object exists, the army has no artifacts.
// Otherwise, its artifacts would raise the tiers on the screenshots.
class ArtifactBattleRewardScreenshotModel
{
public:
    ArtifactBattleRewardScreenshotModel(Ref<Data::ArmyData> army, const Config::ArtifactsCatalog& artifacts);
    ~ArtifactBattleRewardScreenshotModel();
    ArtifactBattleRewardScreenshotModel(const ArtifactBattleRewardScreenshotModel&) = delete;
    ArtifactBattleRewardScreenshotModel& operator=(const ArtifactBattleRewardScreenshotModel&) = delete;

    const std::vector<RewardGroup> RewardGroups;

private:
    const Ref<Data::ArmyData> army;
    const List<Ref<Data::ArtifactData>> artifactsBackup;
};

}
