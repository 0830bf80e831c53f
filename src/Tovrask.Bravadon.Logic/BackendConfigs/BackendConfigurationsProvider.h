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

// Loads the backend's configuration in three steps: the remote configuration of the device, the backend's first answer,
// and the tables that this answer lists. Each step needs the one before. Loaded data is kept until the next load.
class BackendConfigurationsProvider : public TaskOwner
{
public:
    BackendConfigurationsProvider(
        Plinthor::BackendConfigurationManager& backendConfigurationManager, Networking::ApiClientInfo clientInfo);
    ~BackendConfigurationsProvider() { EndTasks(); }

    // Every call loads everything again. A call during another load waits until that has finished.
    Task<BackendInitializationStatus> LoadBackendConfigsAsync();

    // Null until it was loaded.
    const Ref<BackendConfigs::BravadonBackendConfiguration>& GridConfig() const { return gridConfig; }
    const Ref<BackendConfigs::BackendInitializationConfig>& InitializationConfig() const
    {
        return initializationConfig;
    }
    const Ref<BackendConfigs::CdnItemConfigs>& CdnItemConfigs() const { return cdnItemConfigs; }

    using LoadedCdnItem = std::pair<Ref<BackendConfigs::CdnItemGridBackendConfig>, BackendCdnItemResult>;
    // The tables of the last load, with their errors.
    const std::vector<LoadedCdnItem>& LoadedCdnItems() const { return loadedCdnItems; }

    Event<> OnGridConfigUpdated;
    Event<> OnInitializationConfigUpdated;
    Event<Ref<BackendConfigs::CdnItemGridBackendConfig>, BackendCdnItemResult> OnCdnItemConfigUpdated;
    Event<> OnAllCdnItemsLoaded;

    // the web address of the version that the backend requires; empty if the backend sends no web address
    std::string UpdateUrl() const;
    std::string PrivacyUrl() const; // Always a secure address.

    // Returns true if the device has a newer configuration. Also true if the dungeon's cycle or the ranked season was
    // active when the backend last answered, and has ended since then.
    bool ReloadConfigurationsRequired() const;

    // While no dungeon cycle or no ranked season is active, the backend may start the next one at any time. So this
    // returns true from time to time, after pauses that grow from a minute to an hour.
    bool ShouldAskForNews() const;

    // Returns false if the backend does not answer. Only the time is taken from the answer. If it contains a new cycle
    // or season, a reload is required.
    Task<bool> AskForNewsAsync();

    // Replaces the backend's social data, also after the next load. Null ends the replacement.
    void OverrideSocialData(Ref<BackendConfigs::SocialDataBackendConfig> socialData);

private:
    Task<Ref<BackendConfigs::BackendInitializationConfig>> TryAskAsync(); // null without a valid answer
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
    TaskSource<> gridConfigDownload; // complete when the first configuration has arrived
    Ref<BackendConfigs::BravadonBackendConfiguration> gridConfig;
    Ref<BackendConfigs::BackendInitializationConfig> originalInitializationConfig;
    Ref<BackendConfigs::SocialDataBackendConfig> socialDataOverride;
    Ref<BackendConfigs::BackendInitializationConfig> initializationConfig;
    Ref<BackendConfigs::CdnItemConfigs> cdnItemConfigs;
    std::vector<LoadedCdnItem> loadedCdnItems;
    Subscriptions subscriptions;
};

}
