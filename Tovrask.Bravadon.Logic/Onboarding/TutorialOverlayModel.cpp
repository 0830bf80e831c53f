#include "Tovrask.Bravadon.Logic/Onboarding/TutorialOverlayModel.h"

#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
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

}

bool TutorialOverlayModel::SkipTutorialButtonVisible() const
{
    const PlayerUserData& player = *user.CurrentPlayer();
    const auto& backend = application.Configurations.InitializationConfig;
    return player.Army->Hero && !player.Onboarding->IsInitialTutorialDone() && backend &&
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
            player.Settings = old->Settings; // The sound and the quality are set by them already.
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
