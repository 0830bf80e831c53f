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

void MoveTo(std::optional<DateTime>& date, DateTime time)
{
    if (date)
        date = time;
}

// Raises the currencies of `player` to those of `old`, where `old` has more. Currencies that were bought with money do
// not count here, because TakeOverPurchases adds them later.
void KeepCurrencies(PlayerUserData& player, const PlayerUserData& old)
{
    Map<std::string, int> paid;
    for (const Ref<IapStatisticData>& purchase : old.Statistics->IapStatistics->IapPurchases)
        for (const auto& [id, amount] : purchase->Goods)
            paid[id] += amount;

    for (const auto& [id, currency] : old.Currencies)
    {
        const int bought = paid[id];
        const int earned = std::max(0, currency->Balance - bought); // The player may have spent more than was earned.
        const int credit = currency->CumulativeCredit - bought;
        const auto* prepared = player.Currencies.TryGet(id);
        if (!prepared || (*prepared)->Balance < earned)
            player.Currencies[id] = New<CurrencyValueData>(earned, credit, currency->CumulativeDebit);
        else // With a lower credit, the backend would take this saved game for an older one.
            (*prepared)->CumulativeCredit = std::max((*prepared)->CumulativeCredit, credit);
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
void CountOwnBattles(StatisticsData& prepared, const StatisticsData& own)
{
    const auto count = [](GeneralStatisticsData& statistics, const GeneralStatisticsData& fought)
    {
        statistics.BattlesPlayed = fought.BattlesPlayed;
        statistics.BattlesWon = fought.BattlesWon;
        statistics.ChampionsKilled = fought.ChampionsKilled;
        statistics.HeroesKilled = fought.HeroesKilled;
    };
    count(*prepared.GlobalStatistics, *own.GlobalStatistics);
    for (const auto& [mode, statistics] : prepared.GameModeStatistics)
    {
        const auto* played = own.GameModeStatistics.TryGet(mode);
        count(*statistics->GeneralStatistics, played ? *(*played)->GeneralStatistics : GeneralStatisticsData());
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
            KeepCurrencies(player, *old);
            KeepLevels(player, *old);
            CountOwnBattles(*player.Statistics, *old->Statistics);
            FixSerializedDatesAfterCopyingTemplateState(player);
        });
}

void TutorialOverlayModel::FixSerializedDatesAfterCopyingTemplateState(PlayerUserData& player)
{
    const DateTime now = DateTime::UtcNow();
    for (const auto& levels : {player.UnlockedChampionLevels, player.UnlockedHeroLevels})
    {
        for (const auto& [id, level] : levels)
            MoveTo(level->ObtainedAt, now);
    }
    for (const auto& characters : {player.Champions, player.Heroes})
    {
        for (const auto& [id, character] : characters)
        {
            MoveTo(character->BecameUpgradableOn, now);
            MoveTo(character->DetailsCheckedOn, now);
            MoveTo(character->LastInteractedWith, now);
        }
    }
    MoveTo(player.LastBattleOrMatchmakingDate, now);
    if (player.DailyChest)
        MoveTo(player.DailyChest->NextBattleChestResetTime, now + TimeSpan::FromHours(HoursUntilChestReset));
}

}
