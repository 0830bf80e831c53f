#include "Tovrask.Bravadon.Controllers/Leagues/LeagueMapCellLoader.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeagueViewConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesStateConfigs.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeaguesMapStateModel.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Config;
using Data::LeaguePathRewardData;
using Data::LeaguesMapMilestoneType;

namespace
{

// distance from the league's middle to a hero's card, which is below the ribbon with the name
constexpr float HeroDistance = 84;

template<class Entry>
const Entry& GetEntryOrThrow(const Catalog<Entry>& catalog, const std::string& id)
{
    if (const Entry* entry = catalog.GetEntry(id))
        return *entry;
    throw InvalidOperationException("The ID " + id + " is not a supported league reward");
}

}

std::vector<Data::LeagueMapCellData> LeagueMapCellLoader::LoadHighestFirst() const
{
    const auto& leagues = config.orderedLeagues->orderedLeagues;
    std::vector<Data::LeagueMapCellData> cells;
    // If a league cannot be shown, the error is reported, and the map shows the other leagues.
    for (auto league = leagues.rbegin(); league != leagues.rend(); ++league)
        Logic::GuardOnce([&] { cells.push_back(LoadLeague(**league)); });
    return cells;
}

Data::LeagueMapCellData LeagueMapCellLoader::LoadLeague(const LeagueCatalogEntry& league) const
{
    const auto& look = assets.Load<LeagueViewConfig>(league.viewConfig);
    const Data::LinePathData path(look.path);
    // The map opens with the previous points. Then an animation moves the hero to the current points.
    const int points = model.PreviousProgressionAmount();
    return {
        .LeagueId = league.id,
        .Name = Localizer::Instance().GetText(league.nameKey),
        .LeagueMap = &assets.Load<AssetBundles::ViewTemplate>(look.leagueMap),
        .Landmark = look.landmark,
        .SkyColor = look.skyColor,
        .Path = path,
        .NormalizedProgression = model.GetNormalizedProgressionByLeague(league, points),
        .ShowHeroIcon = model.ShouldShowHeroIconByLeague(league),
        .HideHeroIconOnEnd = model.ShouldHideHeroIconOnEndByLeague(league),
        .LeagueUnlockAmount = model.GetAmountToUnlockLeague(league),
        .ProgressionAmount = points,
        .MaxProgressionAmount = model.MaxProgressionAmount(),
        .LeagueUnlocked = model.IsLeagueUnlocked(league.id),
        .Rewards = LoadMilestones(league, path),
    };
}

std::vector<LeaguePathRewardData> LeagueMapCellLoader::LoadMilestones(
    const LeagueCatalogEntry& league, const Data::LinePathData& path) const
{
    std::vector<LeaguePathRewardData> milestones;
    for (const Data::LeagueIntermediateRewardData& reward : model.GetIntermediateRewardsById(league.id))
    {
        // If a milestone cannot be shown, the error is reported, and the map shows the other milestones.
        Logic::GuardOnce(
            [&]
            {
                if (const auto milestone = LoadMilestone(reward, path))
                    milestones.push_back(*milestone);
            });
    }
    return milestones;
}

std::optional<LeaguePathRewardData> LeagueMapCellLoader::LoadMilestone(
    const Data::LeagueIntermediateRewardData& reward, const Data::LinePathData& path) const
{
    const bool isClaimed =
        model.IsIntermediateRewardObtained(reward) || model.IsMilestoneAlreadyUnlocked(reward.RewardId);
    const Data::LeagueIntermediateRewardData* next = model.GetFirstLockedIntermediateReward();
    LeaguePathRewardData milestone{
        .RewardData = reward,
        .Position = path.GetPositionOnLineByNormalizedDistance(reward.NormalizedValue),
        .Unlocked = isClaimed || reward.ProgressionAmount <= model.PreviousProgressionAmount(),
        .Claimed = isClaimed,
        .ShowPrestigePointsPermanently = next && next->ComputedHash == reward.ComputedHash,
    };

    bool isShown = true;
    switch (reward.RewardType)
    {
    case LeaguesMapMilestoneType::Chest:
        milestone.Icon =
            assets.Load<ChestUiViewConfig>(GetEntryOrThrow(*catalogs.ChestsCatalog, reward.RewardId).uiViewConfig)
                .chestClosedSprite;
        break;
    case LeaguesMapMilestoneType::Currency:
        milestone.Icon =
            assets.Load<CurrencyViewConfig>(GetEntryOrThrow(*catalogs.CurrenciesCatalog, reward.RewardId).viewConfig)
                .rewardGridIcon;
        break;
    case LeaguesMapMilestoneType::Unlockable:
        isShown = TrySetUnlockableLook(milestone);
        break;
    case LeaguesMapMilestoneType::CardUnlock:
        isShown = TrySetCardLook(milestone, path);
        break;
    }
    return isShown ? std::optional(milestone) : std::nullopt;
}

// Returns false if the map does not show the milestone.
bool LeagueMapCellLoader::TrySetUnlockableLook(LeaguePathRewardData& milestone) const
{
    if (milestone.RewardData.NormalizedValue <= -1)
        return false; // This unlockable has no place on the path.

    const UnlockableCatalogEntry& entry = GetEntryOrThrow(*catalogs.UnlockablesCatalog, milestone.RewardData.RewardId);
    const auto& look = assets.Load<LeagueUnlockableUiViewConfig>(entry.unlockableUiViewConfig);
    milestone.Icon = look.unlockableIcon;
    milestone.IconScale = look.iconScale;
    if (look.customPrefabView.RuntimeKeyIsValid())
        milestone.CustomPrefabView = &assets.Load<AssetBundles::ViewTemplate>(look.customPrefabView);
    milestone.Position.x += look.offsetPosition.x;
    milestone.Position.y += look.offsetPosition.y;
    return true;
}

// Returns false if the map does not show the card. The map shows only cards that the player has not reached yet, and no
// cards of the starting hero's origin.
bool LeagueMapCellLoader::TrySetCardLook(LeaguePathRewardData& milestone, const Data::LinePathData& path) const
{
    const bool hasCards = milestone.RewardData.CurrencyAmount != 0;
    if (milestone.Unlocked || !hasCards)
        return false;

    const std::string& cardId = milestone.RewardData.RewardId;
    if (const ChampionCatalogEntry* champion = catalogs.ChampionsCatalog->GetByCurrencyBackendId(cardId))
    {
        if (champion->origin == startingHeroOrigin)
            return false;

        milestone.Icon =
            assets.Load<RaritiesViewConfig>(Need(champion->rarity).viewConfig).leagueChampionCardUnlockSprite;
        milestone.IconScale = config.championCardUnlockSizeMultiplier;
        return true;
    }

    const HeroCatalogEntry* hero = catalogs.HeroesCatalog->GetByCurrencyBackendId(cardId);
    if (hero && hero->relatedOrigin == startingHeroOrigin)
        return false; // The player began with this hero.

    milestone.Icon = config.heroUnlockCardSprite;
    milestone.Position = path.LeagueCenterPoint();
    milestone.Position.y += HeroDistance;
    return true;
}

}
