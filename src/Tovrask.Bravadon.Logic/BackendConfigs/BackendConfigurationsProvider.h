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
// and the tables that this answer lists. Each step only starts if the previous step has succeeded. Loaded data stays
// available until newer data replaces it.
class BackendConfigurationsProvider : public TaskOwner
{
public:
    BackendConfigurationsProvider(
        Plinthor::BackendConfigurationManager& backendConfigurationManager, Networking::ApiClientInfo clientInfo);
    ~BackendConfigurationsProvider() { EndTasks(); }

    // Every call repeats all three steps. A call during another load waits until the other load has finished.
    Task<BackendInitializationStatus> LoadBackendConfigsAsync();

    // Each of these configurations is null until it is loaded.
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

    // Returns the web address where the player can update the game. Empty if the backend sends no web address.
    std::string UpdateUrl() const;
    std::string PrivacyUrl() const; // Always a secure address.

    // Returns true if the device has a newer configuration. Also true if the dungeon's cycle or the ranked season was
    // active when the backend last answered, and has ended since then.
    bool ReloadConfigurationsRequired() const;

    // If no dungeon cycle or no ranked season is active, the backend may start a new one at any time. Therefore, this
    // function then returns true from time to time, after pauses that grow from a minute to an hour.
    bool ShouldAskForNews() const;

    // Returns false if the backend does not answer. The answer can correct the game's clock, but does not replace the
    // loaded configuration. If the answer contains a new cycle or season, a reload is required.
    Task<bool> AskForNewsAsync();

    // From now on, `socialData` replaces the backend's social data, even if the configuration is loaded again. With
    // null, the backend's data is used again.
    void OverrideSocialData(Ref<BackendConfigs::SocialDataBackendConfig> socialData);

private:
    // Returns null without a valid answer.
    Task<Ref<BackendConfigs::BackendInitializationConfig>> TryGetInitializationConfigAsync();
    void NoteStateAtLastAnswer();
    Task<bool> LoadGridConfigAsync();
    Task<> WaitForGridConfigAsync();
    Task<bool> LoadInitializationConfigAsync();
    Task<bool> LoadCdnItemsAsync();
    void UpdateInitializationConfig();

    const Networking::ApiClientInfo clientInfo;
    bool isLoading = false;
    bool isReloadRequired = false;
    bool wasCycleActive = false; // when the backend last answered
    bool wasSeasonActive = false;
    DateTime lastAnswer;
    TimeSpan pauseBetweenRequests;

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
