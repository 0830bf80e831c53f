/*
 * Creates or loads the player of a session and applies the saved settings to sound and graphics.
 * Both load functions first build a default player and hand it to the repository code together
 * with the catalogs. They then run SetPlayerData and RemoveRetiredContent on the result before the
 * caller gets it. The unlocking functions work on a loaded player and pass the progression tables
 * of the application context to the actual rules.
 */
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

#include "Host/Quality.h"
#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Logic/Startup/RetiredContent.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

std::string DefaultPlayerName(const Plinthor::GameCenterManager& gameServices)
{
    return GenerateDefaultPlayerName(
        gameServices.PlayerDisplayName(), Localizer::Instance().GetText("player_name"), Native::DeviceInfo::Uid());
}

}

Ref<Data::PlayerUserData> CreateDefaultPlayer(
    const ApplicationContext& application, const ManagerFactory& managers, const Native::NativeFactory& native)
{
    const std::string name = DefaultPlayerName(managers.GameCenterManager);
    return CreatePlayer(name, native.ApplicationInfo.AppVersion, GetProgressionTables(application));
}

Ref<Data::PlayerUserData> LoadCurrentPlayer(
    const ApplicationContext& application, const ManagerFactory& managers, const Native::NativeFactory& native)
{
    const auto newPlayer = CreateDefaultPlayer(application, managers, native);
    const auto player = application.Players.GetPlayer(newPlayer, application.Catalogs, managers.Preferences);
    SetPlayerData(*player, application.Catalogs);
    // Changes the player in place. For example, a removed hero in the player's army becomes the
    // starting hero, or the first hero of the catalog if the starting hero was removed, too.
    RemoveRetiredContent(*player, application.Catalogs);
    return player;
}

Ref<Data::PlayerUserData> LoadRecordedPlayer(std::string_view userState, const ApplicationContext& application,
    const ManagerFactory& managers, const Native::NativeFactory& native)
{
    const auto player = PlayerRepository::ReadLiteral(
        userState, CreateDefaultPlayer(application, managers, native), application.Catalogs, managers.Preferences);
    SetPlayerData(*player, application.Catalogs);
    RemoveRetiredContent(*player, application.Catalogs);
    // The text is passed on as it was received, without the replacements made above.
    // LoadCurrentPlayer makes them again when it loads this player.
    application.Players.SetLiteral(userState); // last, so that the saved player stays if an error occurs above
    return player;
}

void UnlockPendingLeagues(const ApplicationContext& application, Data::PlayerUserData& player)
{
    // The player as the first argument selects the overload that takes the tables, so this
    // function does not call itself. The same holds for the functions below.
    UnlockPendingLeagues(player, GetProgressionTables(application));
}

void UnlockCharactersByProgression(const ApplicationContext& application, Data::PlayerUserData& player)
{
    UnlockCharactersByProgression(player, GetProgressionTables(application));
}

void ObtainCharactersByProgression(ApplicationContext& application, Data::PlayerUserData& player)
{
    ObtainCharactersByProgression(player, GetProgressionTables(application), application.Banker);
}

// With the setting unlockAll, developers start with all leagues.
void CheckAndUnlockAll(ApplicationContext& application, Data::PlayerUserData& player)
{
    constexpr int PointsBeyondLastLeague = 1;
    // One tournament played and one unlocked league still count as new. From the second league on,
    // the condition is false, so later starts leave such a player unchanged.
    const bool isNew = player.NumberOfTournamentsPlayed() <= 1 && player.League->UnlockedLeagues.size() < 2;
    if (application.GameConfig.unlockAll && isNew)
        UnlockAllLeagues(player, GetProgressionTables(application), application.Banker, PointsBeyondLastLeague);
}

int GetUnlockedArmySize(const Data::PlayerUserData& player, const ApplicationContext& application)
{
    return GetUnlockedArmySize(
        player, application.Catalogs, LeagueIntermediateMilestonesList(application.Configurations));
}

void SetSavedAudioLevels(Host::AudioMixer& audioMixer, const Data::PlayerUserData& player)
{
    // The settings say whether a sound is on, but Mute needs the opposite: if MusicEnabled is
    // true, the argument is false.
    Audio::AudioMixerExtension::Mute(audioMixer, "Music", !player.Settings->MusicEnabled);
    Audio::AudioMixerExtension::Mute(audioMixer, "SFX", !player.Settings->SfxEnabled);
}

void SetSavedQuality(const Data::PlayerUserData& player)
{
    // The cast keeps the number, so the saved values and those of Host::Quality must stay in step.
    Host::SetQuality(static_cast<Host::Quality>(player.Settings->Quality->QualitySettingsType));
}

Networking::ApiClientInfo GetClientInfo()
{
    namespace App = Nimbrel::AppPlugin;
    // C++ requires these initializers in the order in which ApiClientInfo declares its fields.
    return {
        .AppVersion = App::AppVersion(),
        .UserAgentName = App::UserAgentName(),
        .Uid = App::Uid(),
        .ServerBaseUrl = App::ServerBaseUrl(),
        .CommonQueryParams = App::GetFormattedCommonQueryParams(),
    };
}

}
