#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"

#include "Base/RecordValues.h"
#include "Host/BuildSettings.h"
#include "Host/Log.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/BravadonBackendConfiguration.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendInitializationConfigProvider.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Plinthor/Backend/BackendConfigurationManager.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

namespace
{

constexpr auto LongestWait = TimeSpan::FromSeconds(10);
constexpr auto ShortestPause = TimeSpan::FromMinutes(1);
constexpr auto LongestPause = TimeSpan::FromHours(1);

bool HasActiveCycle(const Ref<BackendInitializationConfig>& config)
{
    return IsDungeonCycleActive(GetDungeonCycleConfig(config.Get()).Get());
}

bool HasActiveSeason(const Ref<BackendInitializationConfig>& config)
{
    return config && IsSeasonActive(config->RankedSeasonConfiguration.Get());
}

// Copies the tables of these types. SetItem reads JSON, because the class of a table is only known at run time.
void CopyTables(const std::vector<std::string>& types, const CdnItemConfigs& from, CdnItemConfigs& to)
{
    Details::ForEachMember(CdnItemConfigs::recordTable,
        [&](const RecordMember& table)
        {
            if (std::ranges::count(types, table.key) > 0)
                to.SetItem(table.key, Details::WriteJson(*table.type, Details::PlaceOf(table, &from), BackendJson));
        });
}

List<Ref<CdnItemGridBackendConfig>> GetSupportedItems(const BackendInitializationConfig& config)
{
    List<Ref<CdnItemGridBackendConfig>> items;
    for (const auto& item : config.CdnItemConfigurations)
    {
        if (item && CdnItemConfigs::IsItemType(item->Type))
            items.Add(item);
        else if (item) // The table is for a newer version of the app.
            Host::WriteLog(Host::LogKind::Warning, "There is no table for '" + item->Type + "'.");
    }
    return items;
}

BackendInitializationStatus StatusOf(const ServerStatusBackendConfig& server)
{
    if (server.RequiresUpdate)
        return BackendInitializationStatus::RequiresVersionUpdate;

    return server.ServerStatus == BackendServerStatus::Ok
               ? BackendInitializationStatus::Initialized
               : BackendInitializationStatus::Maintenance;
}

}

BackendConfigurationsProvider::BackendConfigurationsProvider(
    Plinthor::BackendConfigurationManager& backendConfigurationManager, Networking::ApiClientInfo clientInfo)
    : clientInfo(std::move(clientInfo))
{
    subscriptions.push_back(
        backendConfigurationManager.RegisterAndTriggerConfigurationChanged<BravadonBackendConfiguration>(
            [this](const BravadonBackendConfiguration& config)
            {
                downloadedGridConfig = Clone(&config);
                gridConfigDownload.SetResult();
            }));
    subscriptions.push_back(
        backendConfigurationManager.OnNewConfigurationDownload.Subscribe([this] { isReloadRequired = true; }));
}

Task<BackendInitializationStatus> BackendConfigurationsProvider::LoadBackendConfigsAsync()
{
    while (isLoading) // More than one call can wait here. After each load, only one of them may start.
        co_await NextFrame();

    isLoading = true;
    const Finally reset([this] { isLoading = false; });
    if (co_await LoadGridConfigAsync() && co_await LoadInitializationConfigAsync() && co_await LoadCdnItemsAsync())
        co_return StatusOf(*originalInitializationConfig->ServerStatus);

    co_return Nimbrel::AppPlugin::IsNetworkAvailable()
        ? BackendInitializationStatus::CriticalError
        : BackendInitializationStatus::NoConnection;
}

Task<bool> BackendConfigurationsProvider::LoadGridConfigAsync()
{
    try
    {
        if (!downloadedGridConfig) // The first configuration may still be on its way to the device.
            co_await WaitForGridConfigAsync();
    }
    catch (const Exception& error) // A cancelled request also counts as a failed load.
    {
        Host::WriteLog(Host::LogKind::Warning, "There is no remote configuration. " + error.Message());
        co_return false;
    }
    gridConfig = downloadedGridConfig;
    OnGridConfigUpdated.Raise();
    co_return true;
}

Task<> BackendConfigurationsProvider::WaitForGridConfigAsync()
{
    // If there is no connection, this ping fails, and the game does not wait for the configuration.
    Networking::ApiClient client(clientInfo, /*useGzipCompressionForRequests=*/true);
    const std::string answer =
        co_await client.GetResponseAsync({.Endpoint = "rest/gabbleCrew/v1/ping", .Timeout = LongestWait});
    if (answer != "v1")
        throw Networking::ApiRequestException("The answer to the ping is not v1");

    co_await WithTimeout(gridConfigDownload.GetTask(), LongestWait);
}

Task<bool> BackendConfigurationsProvider::LoadInitializationConfigAsync()
{
    const Ref<BackendInitializationConfig> answer = co_await TryGetInitializationConfigAsync();
    if (!answer)
        co_return false;

    originalInitializationConfig = answer;
    NoteStateAtLastAnswer();
    pauseBetweenRequests = ShortestPause;
    UpdateInitializationConfig();
    co_return true;
}

Task<Ref<BackendInitializationConfig>> BackendConfigurationsProvider::TryGetInitializationConfigAsync()
{
    try
    {
        BackendInitializationConfigProvider provider(clientInfo);
        co_return co_await provider.GetAsync();
    }
    catch (const CanceledException&)
    {
        throw;
    }
    // The answer itself can also cause an exception, for example if it contains a time that DateTime cannot represent.
    catch (const Exception& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "There is no configuration. " + error.Message());
        co_return nullptr;
    }
}

void BackendConfigurationsProvider::NoteStateAtLastAnswer()
{
    // ReloadConfigurationsRequired uses these values to find out whether a cycle or season has ended.
    wasCycleActive = HasActiveCycle(originalInitializationConfig);
    wasSeasonActive = HasActiveSeason(originalInitializationConfig);
    lastAnswer = DateTime::UtcNow();
}

Task<bool> BackendConfigurationsProvider::LoadCdnItemsAsync()
{
    CdnItemConfigsProvider provider(clientInfo, GetSupportedItems(*initializationConfig));
    loadedCdnItems.clear();
    const Subscription itemUpdated = provider.OnCdnItemConfigUpdated.Subscribe(
        [this](const Ref<CdnItemGridBackendConfig>& item, const BackendCdnItemResult& result)
        {
            if (result.Exception)
                Host::WriteLog(Host::LogKind::Warning, item->Type + " cannot be loaded. " + Describe(result.Exception));
            loadedCdnItems.emplace_back(item, result);
            OnCdnItemConfigUpdated.Raise(item, result);
        });
    const Ref<BackendConfigs::CdnItemConfigs> loaded = co_await provider.LoadAsync();

    std::vector<std::string> unreadableTypes;
    for (const auto& [item, result] : loadedCdnItems)
    {
        if (result.IsUnreadable)
            unreadableTypes.push_back(item->Type);
        else if (result.Exception) // The download has failed, so the game can try again later.
            co_return false;
    }
    // One typing error in a table must not lock out all players. So the previous version of this table is kept, or the
    // authored table is used if there is no previous version.
    if (cdnItemConfigs)
        CopyTables(unreadableTypes, *cdnItemConfigs, *loaded);
    cdnItemConfigs = loaded;
    // A newer configuration may have arrived while the tables were loaded.
    isReloadRequired = !AreEqual(downloadedGridConfig.Get(), gridConfig.Get());
    OnAllCdnItemsLoaded.Raise();
    co_return true;
}

std::string BackendConfigurationsProvider::UpdateUrl() const
{
    const std::string url = initializationConfig ? initializationConfig->ServerStatus->UpdateAppUrl : "";
    return url.starts_with("https://") || url.starts_with("http://") ? url : "";
}

std::string BackendConfigurationsProvider::PrivacyUrl() const
{
    const auto privacy = gridConfig ? gridConfig->PrivacyConfiguration : nullptr;
    const bool isSecure = privacy && privacy->PrivacyPolicyUrl.starts_with("https://");
    return isSecure ? privacy->PrivacyPolicyUrl : Host::BuildSettings::Current().privacyAddress;
}

// If a cycle or season was already over when it was loaded, this is no reason to reload. The backend would only send
// the same data again.
bool BackendConfigurationsProvider::ReloadConfigurationsRequired() const
{
    return isReloadRequired || (wasCycleActive && !HasActiveCycle(initializationConfig)) ||
           (wasSeasonActive && !HasActiveSeason(initializationConfig));
}

bool BackendConfigurationsProvider::ShouldAskForNews() const
{
    if (!initializationConfig) // The first load has not finished yet.
        return false;
    // While a dungeon cycle and a ranked season are active, the backend does not start new ones.
    if (HasActiveCycle(initializationConfig) && HasActiveSeason(initializationConfig))
        return false;

    const TimeSpan sinceLastAnswer = DateTime::UtcNow() - lastAnswer;
    const bool hasDateJumpedBack = sinceLastAnswer < TimeSpan::Zero(); // The player can change the device's date.
    return hasDateJumpedBack || sinceLastAnswer >= pauseBetweenRequests;
}

Task<bool> BackendConfigurationsProvider::AskForNewsAsync()
{
    const Ref<BackendInitializationConfig> answer = co_await TryGetInitializationConfigAsync();
    if (!answer)
        co_return false;

    const bool hasNewCycle = HasActiveCycle(answer) && !HasActiveCycle(initializationConfig);
    const bool hasNewSeason = HasActiveSeason(answer) && !HasActiveSeason(initializationConfig);
    if (hasNewCycle || hasNewSeason)
        isReloadRequired = true;
    // The backend has just sent its latest data. So an ended cycle or season no longer requires a reload.
    NoteStateAtLastAnswer();
    const TimeSpan doublePause = pauseBetweenRequests + pauseBetweenRequests;
    pauseBetweenRequests = std::min(doublePause, LongestPause);
    co_return true;
}

void BackendConfigurationsProvider::OverrideSocialData(Ref<SocialDataBackendConfig> socialData)
{
    socialDataOverride = std::move(socialData);
    UpdateInitializationConfig();
}

void BackendConfigurationsProvider::UpdateInitializationConfig()
{
    initializationConfig = originalInitializationConfig;
    if (initializationConfig && socialDataOverride)
    {
        initializationConfig = Clone(originalInitializationConfig);
        initializationConfig->SocialDataConfiguration = socialDataOverride;
    }
    OnInitializationConfigUpdated.Raise();
}

}
