#include "Tovrask.Bravadon.Logic/Screenshots/ScreenshotModels.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr size_t RewardsPerGroup = 3;

template<class Catalog, auto Obtain, auto SetLevel, auto GetLevel>
class CharacterScreenshotModel : public ICharacterScreenshotModel
{
public:
    CharacterScreenshotModel(Data::PlayerUserData& player, const Catalog& catalog) : player(player), catalog(catalog) {}

    std::vector<std::string> AllCharacters() const override
    {
        std::vector<std::string> ids;
        for (const auto* entry : catalog.GetAllEntries())
            ids.push_back(entry->id);
        return ids;
    }
    void ObtainCharacter(std::string_view id) override { Obtain(player, Need(catalog.GetEntry(id))); }
    void SetCharacterLevel(std::string_view id, int level) override { SetLevel(player, id, level); }
    int GetCharacterLevel(std::string_view id) const override { return GetLevel(player, id); }

private:
    Data::PlayerUserData& player;
    const Catalog& catalog;
};

std::vector<RewardGroup> GroupAllTiers(const Config::ArtifactsCatalog& artifacts)
{
    std::vector<RewardGroup> groups;
    for (const Config::ArtifactsCatalogEntry* artifact : artifacts.GetAllEntries())
    {
        for (const auto& tier : artifact->Specification().Tiers)
        {
            if (tier->CountRequirement == 0) // The artifact does not have this tier.
                continue;
            if (groups.empty() || groups.back().Rewards.size() == RewardsPerGroup)
                groups.emplace_back();
            groups.back().Rewards.push_back({
                .RewardId = artifact->id,
                .RewardType = Data::BattleRewardType::Artifact,
                .RewardCount = tier->CountRequirement, // With so many copies, the artifact reaches this tier.
            });
        }
    }
    return groups;
}

}

std::unique_ptr<ICharacterScreenshotModel> NewChampionScreenshotModel(
    Data::PlayerUserData& player, const Config::ChampionsCatalog& champions)
{
    return std::make_unique<
        CharacterScreenshotModel<Config::ChampionsCatalog, ObtainChampion, SetChampionLevel, GetChampionLevel>>(
        player, champions);
}

std::unique_ptr<ICharacterScreenshotModel> NewHeroScreenshotModel(
    Data::PlayerUserData& player, const Config::HeroesCatalog& heroes)
{
    return std::make_unique<CharacterScreenshotModel<Config::HeroesCatalog, ObtainHero, SetHeroLevel, GetHeroLevel>>(
        player, heroes);
}

std::string RewardGroup::RewardIdsAsString() const
{
    std::string ids;
    for (const Data::LockedRewardData& reward : Rewards)
        ids += (ids.empty() ? "" : "-") + reward.RewardId;
    return ids;
}

ArtifactBattleRewardScreenshotModel::ArtifactBattleRewardScreenshotModel(
    Ref<Data::ArmyData> army, const Config::ArtifactsCatalog& artifacts)
    : RewardGroups(GroupAllTiers(artifacts)),
      army(army),
      artifactsBackup(std::exchange(army->Artifacts, List<Ref<Data::ArtifactData>>::New()))
{
}

ArtifactBattleRewardScreenshotModel::~ArtifactBattleRewardScreenshotModel() { army->Artifacts = artifactsBackup; }

}
