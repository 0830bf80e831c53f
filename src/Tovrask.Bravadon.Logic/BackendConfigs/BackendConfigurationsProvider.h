#pragma once

#include "Tovrask.Bravadon.Logic/BackendConfigs/CdnItemConfigsProvider.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BravadonBackendConfiguration;
struct SocialDataBackendConfig;
}

namespace Tovrask::Plinthor
{
class BackendConfigurationManager;
}

namespace Tovrask::Bravadon::Logic
{

enum class BackendInitializationStatus
{
    Initialized,
    NoConnection,
    Timeout,
    RequiresVersionUpdate,
    Maintenance,
    CriticalError, // Something fails although there is a network.
};

// Loads what the backend configures, in three steps that need each other: the remote configuration of the device, the
// backend's first answer, and the tables that this answer lists. What is loaded stays until it is loaded again.
class BackendConfigurationsProvider : public TaskOwner
{
public:
    BackendConfigurationsProvider(
        Plinthor::BackendConfigurationManager& backendConfigurationManager, Networking::ApiClientInfo clientInfo);
    ~BackendConfigurationsProvider() { EndTasks(); }

    // Loads again each time. Who calls meanwhile waits for its turn.
    Task<BackendInitializationStatus> LoadBackendConfigsAsync();

    // Null until it was loaded.
    const Ref<BackendConfigs::BravadonBackendConfiguration>& GridConfig() const { return gridConfig; }
    const Ref<BackendConfigs::BackendInitializationConfig>& InitializationConfig() const
    {
        return initializationConfig;
    }
    const Ref<BackendConfigs::CdnItemConfigs>& CdnItemConfigs() const { return cdnItemConfigs; }

    using LoadedCdnItem = std::pair<Ref<BackendConfigs::CdnItemGridBackendConfig>, BackendCdnItemResult>;
    // Those of the last loading, with their errors.
    const std::vector<LoadedCdnItem>& LoadedCdnItems() const { return loadedCdnItems; }

    Event<> OnGridConfigUpdated;
    Event<> OnInitializationConfigUpdated;
    Event<Ref<BackendConfigs::CdnItemGridBackendConfig>, BackendCdnItemResult> OnCdnItemConfigUpdated;
    Event<> OnAllCdnItemsLoaded;

    std::string UpdateUrl() const;  // Where the version is that the backend requires. Empty unless it is a web address.
    std::string PrivacyUrl() const; // Always a secure address.

    // The device has a newer configuration, or the dungeon's cycle or the ranked season has ended since the backend
    // told of it.
    bool ReloadConfigurationsRequired() const;

    // Without a running cycle or season, the next one may begin at the backend at any time. True now and then, after
    // pauses that grow from a minute to an hour.
    bool ShouldAskForNews() const;

    // Whether the backend answers. Of what it tells only the time is taken over, but when something new has begun, a
    // reload is required.
    Task<bool> AskForNewsAsync();

    // Stands in for the backend's, also after the next loading. Null ends this.
    void OverrideSocialData(Ref<BackendConfigs::SocialDataBackendConfig> socialData);

private:
    Task<Ref<BackendConfigs::BackendInitializationConfig>> TryAskAsync(); // Null without an answer.
    void NoteWhatRuns();
    Task<bool> LoadGridConfigAsync();
    Task<bool> LoadInitializationConfigAsync();
    Task<bool> LoadCdnItemsAsync();
    void UpdateInitializationConfig();

    const Networking::ApiClientInfo clientInfo;
    bool isLoading = false;
    bool isReloadRequired = false;
    bool hasHeardOfActiveCycle = false;
    bool hasHeardOfActiveSeason = false;
    DateTime lastAnswer;
    TimeSpan pause;

    Ref<BackendConfigs::BravadonBackendConfiguration> downloadedGridConfig;
    TaskSource<> gridConfigDownload; // Complete when there is one.
    Ref<BackendConfigs::BravadonBackendConfiguration> gridConfig;
    Ref<BackendConfigs::BackendInitializationConfig> originalInitializationConfig;
    Ref<BackendConfigs::SocialDataBackendConfig> socialDataOverride;
    Ref<BackendConfigs::BackendInitializationConfig> initializationConfig;
    Ref<BackendConfigs::CdnItemConfigs> cdnItemConfigs;
    std::vector<LoadedCdnItem> loadedCdnItems;
    Subscriptions subscriptions;
};

}
