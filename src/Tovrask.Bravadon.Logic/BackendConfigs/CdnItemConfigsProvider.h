#pragma once

#include "Base/Record.h"
#include "Base/Task.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct CdnItemConfigs;
}

namespace Tovrask::Bravadon::Logic
{

struct HashMismatchException : Exception
{
    using Exception::Exception;
};

enum class BackendCdnItemSource
{
    Backend,
    Cache,
};

// The result of loading an item.
struct BackendCdnItemResult
{
    std::exception_ptr Exception; // Null on success.
    bool IsUnreadable = false;    // The backend's data itself is wrong, so asking again would not help.
    BackendCdnItemSource Source{};
    TimeSpan Elapsed;
};

// Loads the tables that the backend's first answer lists. Tables that were loaded before are read from files on this
// device. If a table cannot be loaded, it stays null, and the others are still loaded.
class CdnItemConfigsProvider : public TaskOwner
{
public:
    using Item = BackendConfigs::CdnItemGridBackendConfig;

    CdnItemConfigsProvider(Networking::ApiClientInfo clientInfo, List<Ref<Item>> items);
    ~CdnItemConfigsProvider() { EndTasks(); }

    Task<Ref<BackendConfigs::CdnItemConfigs>> LoadAsync();

    Event<Ref<Item>, BackendCdnItemResult> OnCdnItemConfigUpdated; // raised once for each item

private:
    Task<> LoadNextItemsAsync();
    Task<> LoadItemAsync(Ref<Item> item);

    Networking::ApiClient client;
    const List<Ref<Item>> items;
    size_t nextItem = 0;
    const Ref<BackendConfigs::CdnItemConfigs> configs;
};

}
