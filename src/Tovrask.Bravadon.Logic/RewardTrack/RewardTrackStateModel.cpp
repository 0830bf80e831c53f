#include "Tovrask.Bravadon.Logic/RewardTrack/RewardTrackStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/RewardTrack/RewardTrackStateConfig.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/RewardTrack/RewardTrackRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Logic/Rewards/CoinReplacementAmountList.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardStateModel.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::CdnItemConfigs;
using namespace Config;
using namespace Data;

RewardTrackStateModel::RewardTrackStateModel(const UserContext& user, ApplicationContext& application,
    const RewardTrackStateConfig& config, std::optional<int> rewardAmount)
    : RewardAmount(rewardAmount), user(user), application(application), config(config)
{
}

void RewardTrackStateModel::GrantPointsAndRewards(bool generatesNewTrack)
{
    const bool isNewDay = RewardData().empty(); // The daily reset removes the rewards of the last day.
    if (isNewDay)
        application.Banker.TakeAllCurrency(config.rewardTrackPointsCurrency->id);
    PreviousRewardTrackPoints = RewardTrackPoints();
    PreviousLeaguePoints = LeaguePoints();
    if (isNewDay || generatesNewTrack)
        Player().RewardTrack->RewardTrackItems = GenerateRewardTrack(Player(), application, PreviousLeaguePoints);

    if (RewardAmount) // The player comes from a tournament.
    {
        for (const CurrencyCatalogEntry* currency : config.linkedCurrencyConfig->linkedCurrencies)
            application.Banker.GiveCurrency({currency, *RewardAmount});
    }
    SetRewardData();
    ClaimRewards();
}

const List<RewardTrackStateModel::Item>& RewardTrackStateModel::RewardData() const
{
    return Player().RewardTrack->RewardTrackItems;
}

int RewardTrackStateModel::RewardTrackPoints() const
{
    return GetCurrencyBalance(Player(), config.rewardTrackPointsCurrency->id);
}

int RewardTrackStateModel::LeaguePoints() const
{
    return GetCurrencyBalance(Player(), config.leaguePointsCurrency->id);
}

int RewardTrackStateModel::LeaguePointMaximum() const
{
    return LeagueIntermediateMilestonesList(application.Configurations).GetMaxPrestigePointsAmount() + 1;
}

int RewardTrackStateModel::TrackPointMaximum() const
{
    int maximum = 0;
    for (const Item& item : RewardData())
        maximum = std::max(maximum, item->CumulativePoints);
    return maximum;
}

bool RewardTrackStateModel::IsInitialTutorialDone() const { return Player().Onboarding->IsInitialTutorialDone(); }

void RewardTrackStateModel::TrySetTournamentFinishStep()
{
    if (!RewardAmount) // The player does not come from a tournament.
        return;

    SetTournamentFinished(application, user.CurrentPlayer());
}

bool RewardTrackStateModel::ShouldShowLeaguesMap() const
{
    if (!RewardAmount) // The player does not come from a tournament, so there are no new points.
        return false;

    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    return HasReachedNewLeague(milestones) || HasReachedNewLeagueReward(milestones);
}

bool RewardTrackStateModel::HasReachedNewLeague(const LeagueIntermediateMilestonesList& milestones) const
{
    const auto isNewLeague = [&](const LeagueCatalogEntry* league)
    {
        return !std::ranges::count(Player().League->UnlockedLeagues, league->id) && milestones.HasLeague(league->id) &&
               milestones.GetPrestigePointsToUnlockLeague(league->id) <= LeaguePoints();
    };
    return std::ranges::any_of(application.Catalogs.LeaguesCatalog->entries, isNewLeague);
}

bool RewardTrackStateModel::HasReachedNewLeagueReward(const LeagueIntermediateMilestonesList& milestones) const
{
    const auto isNewReward = [this](const LeagueIntermediateRewardData& reward)
    {
        const bool isOnMap = reward.NormalizedValue > 0;
        return isOnMap && PreviousLeaguePoints < reward.ProgressionAmount &&
               reward.ProgressionAmount <= LeaguePoints() &&
               !std::ranges::count(Player().League->ObtainedHashRewards, reward.ComputedHash);
    };
    return std::ranges::any_of(
        milestones.GetAllIntermediateRewards(BackendRewardProvider(Player(), application.Catalogs)), isNewReward);
}

PlayerUserData& RewardTrackStateModel::Player() const { return *user.CurrentPlayer(); }

// Marks the rewards that the player's points have reached.
void RewardTrackStateModel::SetRewardData()
{
    for (Item& item : Player().RewardTrack->RewardTrackItems)
    {
        const bool wasClaimed = PreviousRewardTrackPoints >= item->CumulativePoints;
        if (!wasClaimed)
            item = ReplaceUselessCards(item);
        item->HasBeenClaimed = RewardTrackPoints() >= item->CumulativePoints;
        item->IsNewlyClaimed = item->HasBeenClaimed && !wasClaimed;
    }
}

// If the player already has all cards for the highest level, returns coins of the same value.
RewardTrackStateModel::Item RewardTrackStateModel::ReplaceUselessCards(const Item& item) const
{
    const auto* character = dynamic_cast<const ICharacterCatalogEntry*>(item->CatalogEntry);
    if (!character || NeedsCards(Player(), application, *character))
        return item;

    const CoinReplacementAmountList worth(application.Configurations.Get(&CdnItemConfigs::CoinReplacementAmountList));
    const Item coins = New<RewardTrackCurrencyItemData>();
    coins->CatalogEntry = config.maxLevelReplacementCurrency;
    coins->Amount = worth.GetAmountByRarityId(character->rarity->backendId) * item->Amount;
    coins->CumulativePoints = item->CumulativePoints;
    coins->Tier = item->Tier;
    return coins;
}

void RewardTrackStateModel::ClaimRewards()
{
    std::ranges::copy_if(
        RewardData(), std::back_inserter(NewlyClaimedRewards), [](const Item& item) { return item->IsNewlyClaimed; });
    std::ranges::stable_sort(NewlyClaimedRewards, {}, [](const Item& item) { return item->SortingGroup(); });
    for (const Item& item : NewlyClaimedRewards) // If one reward cannot be given, the player still gets the others.
        Guard([&] { Presents.push_back(ClaimRewardTrackItem(Player(), application, *item)); });
    ReportOpenedChests();
}

// For analytics. The tracker of the screen reports all other rewards.
void RewardTrackStateModel::ReportOpenedChests() const
{
    for (const auto& present : Presents)
    {
        if (const auto* chest = dynamic_cast<const RewardTrackGridRewardChestPresent*>(present.get()))
            application.Banker.OnPresentsGranted.Raise({present},
                {.Source = RewardSource::RewardTrack,
                    .CustomData = RewardTrackRewardAnalyticsCustomData{chest->RewardTier}});
    }
}

std::shared_ptr<GridRewardPresent> ClaimRewardTrackItem(
    PlayerUserData& player, ApplicationContext& application, const RewardTrackItemData& item)
{
    if (const auto* chest = dynamic_cast<const ChestCatalogEntry*>(item.CatalogEntry))
    {
        const auto present = std::make_shared<RewardTrackGridRewardChestPresent>();
        present->Chest = chest;
        present->Rewards = ChestOpener(player, application, application.Banker).OpenChest(*chest);
        present->RewardTier = item.Tier;
        return present;
    }

    const auto* character = dynamic_cast<const ICharacterCatalogEntry*>(item.CatalogEntry);
    const auto reward = New<CurrencyData>(
        character ? character->upgradeCurrency : As<const CurrencyCatalogEntry>(item.CatalogEntry), item.Amount);
    reward->AmountToShow = GetCurrencyBalance(player, reward->Id()) + item.Amount;
    ClaimReward(player, application.Banker, *reward);

    const auto present = std::make_shared<GridRewardCurrencyPresent>();
    present->Rewards.Add(reward);
    present->IsAlreadyRewarded = true;
    return present;
}

}
