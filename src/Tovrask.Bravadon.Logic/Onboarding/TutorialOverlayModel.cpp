#include "Tovrask.Bravadon.Logic/Onboarding/TutorialOverlayModel.h"

#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateLoader.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr int HoursUntilChestReset = 4;

void ReplaceIfSet(std::optional<DateTime>& date, DateTime newDate)
{
    if (date)
        date = newDate;
}

void ReplaceDates(const Map<std::string, Ref<CharacterLevelData>>& levels, DateTime newDate)
{
    for (const auto& [id, level] : levels)
        ReplaceIfSet(level->ObtainedAt, newDate);
}

void ReplaceDates(const Map<std::string, Ref<CharacterData>>& characters, DateTime newDate)
{
    for (const auto& [id, character] : characters)
    {
        ReplaceIfSet(character->BecameUpgradableOn, newDate);
        ReplaceIfSet(character->DetailsCheckedOn, newDate);
        ReplaceIfSet(character->LastInteractedWith, newDate);
    }
}

// Returns the amounts that the player has bought with money. The keys are the ids of currencies and other goods.
Map<std::string, int> GetPurchasedGoods(const PlayerUserData& player)
{
    Map<std::string, int> purchased;
    for (const Ref<IapStatisticData>& purchase : player.Statistics->IapStatistics->IapPurchases)
        for (const auto& [id, amount] : purchase->Goods)
            purchased[id] += amount;
    return purchased;
}

// Keeps the earned amount of a currency if the prepared saved game contains less. Purchases are left out, because
// TakeOverPurchases adds them later.
void KeepEarnedCurrencies(PlayerUserData& prepared, const PlayerUserData& old)
{
    Map<std::string, int> purchased = GetPurchasedGoods(old);
    for (const auto& [id, currency] : old.Currencies)
    {
        // If the player has already spent a part of the purchases, the difference can be negative.
        const int earned = std::max(0, currency->Balance - purchased[id]);
        const int earnedInTotal = currency->CumulativeCredit - purchased[id];
        const auto* preparedCurrency = prepared.Currencies.TryGet(id);
        if (!preparedCurrency || (*preparedCurrency)->Balance < earned)
            prepared.Currencies[id] = New<CurrencyValueData>(earned, earnedInTotal, currency->CumulativeDebit);
        else // With a lower credit, the backend would take this saved game for an older one.
            (*preparedCurrency)->CumulativeCredit = std::max((*preparedCurrency)->CumulativeCredit, earnedInTotal);
    }
}

// Raises the levels of `player` to those of `old`, where `old` has higher ones.
void KeepLevels(PlayerUserData& player, const PlayerUserData& old)
{
    for (const auto& [id, champion] : old.UnlockedChampionLevels)
        if (champion->Level > GetChampionLevel(player, id))
            SetChampionLevel(player, id, champion->Level);
    for (const auto& [id, hero] : old.UnlockedHeroLevels)
        if (hero->Level > GetHeroLevel(player, id))
            SetHeroLevel(player, id, hero->Level);
}

// The prepared saved game counts battles that the player has not fought. These counts are replaced with the player's
// own counts. The number of tournaments stays, because it unlocks parts of the game.
void ReplaceBattleCounts(StatisticsData& prepared, const StatisticsData& own)
{
    const auto replaceCounts = [](GeneralStatisticsData& statistics, const GeneralStatisticsData& fought)
    {
        statistics.BattlesPlayed = fought.BattlesPlayed;
        statistics.BattlesWon = fought.BattlesWon;
        statistics.ChampionsKilled = fought.ChampionsKilled;
        statistics.HeroesKilled = fought.HeroesKilled;
    };
    replaceCounts(*prepared.GlobalStatistics, *own.GlobalStatistics);
    for (const auto& [mode, statistics] : prepared.GameModeStatistics)
    {
        const auto* played = own.GameModeStatistics.TryGet(mode);
        replaceCounts(*statistics->GeneralStatistics, played ? *(*played)->GeneralStatistics : GeneralStatisticsData());
    }
}

}

bool TutorialOverlayModel::SkipTutorialButtonVisible() const
{
    const PlayerUserData& player = *user.CurrentPlayer();
    const auto& backend = application.Configurations.InitializationConfig;
    // The button is hidden after the prologue. Otherwise, the player could skip the first real tournament.
    return player.Army->Hero && !application.OnboardingContext.WasPrologueDone() && backend &&
           backend->ApplicationConfiguration &&
           backend->ApplicationConfiguration->SkipTutorialMode == BackendConfigs::SkipTutorialMode::Visible;
}

void TutorialOverlayModel::SkipTutorial()
{
    const Ref<PlayerUserData> old = user.CurrentPlayer();
    const AssetReference& preset =
        skipTutorialConfig.GetUserStateAssetReferenceBasedOnHeroSelection(old->Army->Hero->Id);
    AssetBundles::AssetLoaderFactory assets;
    LoadUserState(assets.Load<AssetBundles::PackedFile>(preset).Read(), Need(application.UserStateHandler), application,
        [&](PlayerUserData& player)
        {
            player.User = old->User;
            player.AppUsage = old->AppUsage;
            player.Settings = old->Settings; // The game already uses these settings.
            KeepEarnedCurrencies(player, *old);
            KeepLevels(player, *old);
            ReplaceBattleCounts(*player.Statistics, *old->Statistics);
            FixSerializedDatesAfterCopyingTemplateState(player);
        });
}

// The prepared saved game still contains the dates of its creation.
void TutorialOverlayModel::FixSerializedDatesAfterCopyingTemplateState(PlayerUserData& player)
{
    const DateTime now = DateTime::UtcNow();
    ReplaceDates(player.UnlockedChampionLevels, now);
    ReplaceDates(player.UnlockedHeroLevels, now);
    ReplaceDates(player.Champions, now);
    ReplaceDates(player.Heroes, now);
    ReplaceIfSet(player.LastBattleOrMatchmakingDate, now);
    if (player.DailyChest)
        ReplaceIfSet(player.DailyChest->NextBattleChestResetTime, now + TimeSpan::FromHours(HoursUntilChestReset));
}

}
