#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"

#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Config::LeagueCatalogEntry;

namespace
{

void SetActiveLeague(PlayerUserData& player, const std::string& id, const LeagueIntermediateMilestonesList& milestones)
{
    LeagueData& league = *player.League;
    if (league.ActiveLeagueId == id)
        return;

    std::tie(league.LeagueStartPrestigePoints, league.LeagueEndPrestigePoints) = milestones.GetLeaguePrestigeRange(id);
    league.ActiveLeagueId = id;
}

}

ProgressionTables GetProgressionTables(const ApplicationContext& application)
{
    return {application.Catalogs, LeagueIntermediateMilestonesList(application.Configurations),
        CharacterUpgradePriceList::OfHeroes(application.Configurations)};
}

const LeagueCatalogEntry& GetActiveLeague(const PlayerUserData& player, const Config::Catalogs& catalogs)
{
    return Need(catalogs.LeaguesCatalog->GetEntry(player.League->ActiveLeagueId));
}

void UnlockLeague(PlayerUserData& player, const LeagueCatalogEntry& league, const ProgressionTables& tables,
    bool setActive, bool showShopOfferNotification)
{
    if (!player.League->UnlockedLeagues.Contains(league.id))
        player.League->UnlockedLeagues.Add(league.id);
    for (const auto* avatar : league.avatarsUnlock)
        UnlockAvatar(player, Need(avatar).id);
    for (const auto* frame : league.avatarFramesUnlock)
        UnlockAvatarFrame(player, Need(frame).id);

    if (setActive)
    {
        SetActiveLeague(player, league.id, tables.milestones);
        if (showShopOfferNotification && player.SpecialOffers)
            player.SpecialOffers->ShowNewShopOfferNotification = true;
    }
    UnlockCharactersByProgression(player, tables);
}

// Used only by options for developers.
void UnlockAllLeagues(PlayerUserData& player, const ProgressionTables& tables, IBanker& banker, int extraPrestigePoints)
{
    const auto& leagues = Need(tables.catalogs.LeaguesCatalog).entries;
    for (const LeagueCatalogEntry* league : leagues)
        UnlockLeague(player, *league, tables, /*setActive=*/true, /*showShopOfferNotification=*/true);

    const auto needed = [&](const LeagueCatalogEntry* league)
    { return tables.milestones.GetPrestigePointsToUnlockLeague(league->id); };
    const LeagueCatalogEntry* const last = std::ranges::max(leagues, {}, needed);
    // The player's old points are taken first, because GiveCurrency adds to the balance.
    banker.TakeAllCurrency(Need(last->progressionCurrency).id);
    banker.GiveCurrency({last->progressionCurrency, needed(last) + extraPrestigePoints});
}

std::vector<const LeagueCatalogEntry*> GetPendingLeaguesToUnlock(
    const PlayerUserData& player, const ProgressionTables& tables)
{
    const int points = GetPrestigePoints(player, tables.catalogs);
    const auto needed = [&](const LeagueCatalogEntry* league)
    { return tables.milestones.GetPrestigePointsToUnlockLeague(league->id); };

    std::vector<const LeagueCatalogEntry*> pending = Need(tables.catalogs.LeaguesCatalog).entries;
    std::erase_if(pending, [&](const LeagueCatalogEntry* league)
        { return !tables.milestones.HasLeague(league->id) || needed(league) > points; });
    std::ranges::stable_sort(pending, {}, needed);
    return pending;
}

// Leagues that are already unlocked are unlocked again, because they may have got new avatars since then.
void UnlockPendingLeagues(PlayerUserData& player, const ProgressionTables& tables)
{
    const auto reachedLeagues = GetPendingLeaguesToUnlock(player, tables);
    for (const LeagueCatalogEntry* league : reachedLeagues)
    {
        const bool isHighest = league == reachedLeagues.back();
        UnlockLeague(player, *league, tables, /*setActive=*/isHighest, /*showShopOfferNotification=*/false);
    }
}

// Unlocks only the leagues that are still locked.
void UnlockPendingLeaguesIfNeeded(PlayerUserData& player, const ProgressionTables& tables)
{
    const auto reachedLeagues = GetPendingLeaguesToUnlock(player, tables);
    for (const LeagueCatalogEntry* league : reachedLeagues)
    {
        const bool isHighest = league == reachedLeagues.back();
        if (!player.League->UnlockedLeagues.Contains(league->id))
            UnlockLeague(player, *league, tables, /*setActive=*/isHighest, /*showShopOfferNotification=*/false);
    }
}

void UnlockCharactersByProgression(PlayerUserData& player, const ProgressionTables& tables)
{
    const int points = GetPrestigePoints(player, tables.catalogs);
    const BackendRewardProvider rewards(player, tables.catalogs);
    for (const LeagueIntermediateRewardData& milestone : tables.milestones.GetAllCharactersMilestones(rewards))
    {
        if (milestone.ProgressionAmount > points)
            continue;

        if (const auto* hero = Need(tables.catalogs.HeroesCatalog).GetByCurrencyBackendId(milestone.RewardId))
        {
            if (!IsHeroObtained(player, hero->id))
                ObtainHero(player, *hero);
            AdjustHeroLevel(player, *hero, tables.heroUpgradePrices);
        }
        else if (const auto* champion =
                     Need(tables.catalogs.ChampionsCatalog).GetByCurrencyBackendId(milestone.RewardId))
        {
            UnlockChampion(player, champion->id); // From now on, the player can win this champion.
        }
    }
}

void ObtainCharactersByProgression(PlayerUserData& player, const ProgressionTables& tables, IBanker& banker)
{
    const int points = GetPrestigePoints(player, tables.catalogs);
    const BackendRewardProvider rewards(player, tables.catalogs);
    for (const LeagueIntermediateRewardData& milestone : tables.milestones.GetAllCharactersMilestones(rewards))
    {
        const bool isReached = milestone.ProgressionAmount <= points;
        const bool hasCards = milestone.CurrencyAmount > 0; // Other milestones only unlock the character.
        const bool wasObtained = player.League->ObtainedHashRewards.Contains(milestone.ComputedHash);
        const auto* cards = Need(tables.catalogs.CurrenciesCatalog).TryGetByBackendId(milestone.RewardId);
        if (!isReached || !hasCards || wasObtained || !cards)
            continue;

        const CurrencyData reward(cards, milestone.CurrencyAmount);
        ClaimRewardAndSendGcData(player, banker, reward, Data::RewardSource::LeagueMap);
        EnqueueHubReward(player, GetHubReward(reward));
        ObtainReward(*player.League, milestone.ComputedHash);
    }
}

void ObtainReward(LeagueData& league, const std::string& rewardHash)
{
    if (!league.ObtainedHashRewards.Contains(rewardHash))
        league.ObtainedHashRewards.Add(rewardHash);
}

void ObtainUnlockablesFromLeague(
    PlayerUserData& player, std::string_view leagueId, const LeagueIntermediateMilestonesList& milestones)
{
    for (const LeagueIntermediateRewardData& reward : milestones.GetAllUnlockablesById(leagueId))
        ObtainReward(*player.League, reward.ComputedHash);
}

bool IsPlayerInRequiredLeague(
    const PlayerUserData& player, const std::string& minimumLeagueId, const std::string& maximumLeagueId)
{
    const LeagueData& league = *player.League;
    if (!minimumLeagueId.empty() && !league.UnlockedLeagues.Contains(minimumLeagueId))
        return false;

    return maximumLeagueId.empty() || !league.UnlockedLeagues.Contains(maximumLeagueId) ||
           league.ActiveLeagueId == maximumLeagueId;
}

bool IsUnlockableReached(const PlayerUserData& player, const Config::Catalogs& catalogs,
    const LeagueIntermediateMilestonesList& milestones, std::string_view unlockableId)
{
    return milestones.IsMilestoneReached(
        GetPrestigePoints(player, catalogs), player.League->UnlockedLeagues, unlockableId);
}

int GetUnlockedArmySize(
    const PlayerUserData& player, const Config::Catalogs& catalogs, const LeagueIntermediateMilestonesList& milestones)
{
    return std::max(
        {1, player.Onboarding->UnlockedArmySize, milestones.GetArmySize(GetPrestigePoints(player, catalogs))});
}

}
