#include "Tovrask.Bravadon.Logic/BackendConfigs/CdnItemConfigsProvider.h"

#include "Base/Hash.h"
#include "Base/Unicode.h"
#include "Host/Files.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"

#include <algorithm>
#include <chrono>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using Item = CdnItemConfigsProvider::Item;
using Clock = std::chrono::steady_clock;

constexpr int MostAtOnce = 4;
constexpr size_t HashLength = 64; // the hexadecimal digits of a SHA-256 hash

TimeSpan TimeSince(Clock::time_point start)
{
    return TimeSpan::FromMilliseconds(std::chrono::duration<double, std::milli>(Clock::now() - start).count());
}

bool HasHash(std::string_view text, std::string_view hash) { return Sha256(text) == ToLowerCase(hash); }

// The type and the hash come from the backend and become part of a path, so they are checked first. As the hash is in
// the file's name, a changed item gets a new file.
std::string CacheFile(const Item& item)
{
    const auto isHexadecimal = [](unsigned char letter) { return std::isxdigit(letter) != 0; };
    if (!BackendConfigs::CdnItemConfigs::IsItemType(item.Type))
        throw ArgumentOutOfRangeException("Type", "There is no table for '" + item.Type + "'.");
    if (item.Hash.size() != HashLength || !std::ranges::all_of(item.Hash, isHexadecimal))
        throw HashMismatchException("The hash of a Cdn item is not valid.");

    return "CDN items/" + item.Type + "_" + item.Hash;
}

// A damaged file counts as missing.
std::optional<std::string> TryReadCache(const Item& item)
{
    try
    {
        auto text = Host::Platform::Current().files->TryRead(CacheFile(item));
        return text && HasHash(*text, item.Hash) ? text : std::nullopt;
    }
    catch (const IoException&)
    {
        return std::nullopt;
    }
}

}

CdnItemConfigsProvider::CdnItemConfigsProvider(Networking::ApiClientInfo clientInfo, List<Ref<Item>> items)
    : client(std::move(clientInfo), true), items(std::move(items)), configs(New<BackendConfigs::CdnItemConfigs>())
{
}

Task<Ref<BackendConfigs::CdnItemConfigs>> CdnItemConfigsProvider::LoadAsync()
{
    std::vector<Task<>> workers;
    for (int i = 0; i < MostAtOnce; i++)
        workers.push_back(LoadNextItemsAsync());

    co_await WhenAll(std::move(workers));
    Ref<BackendConfigs::CdnItemConfigs> usable = configs;
    Networking::Gate::Pass(usable); // Removes everything that this version cannot use.
    co_return usable;
}

Task<> CdnItemConfigsProvider::LoadNextItemsAsync()
{
    while (nextItem < items.size())
    {
        const Ref<Item> item = items[nextItem++];
        co_await LoadItemAsync(item);
    }
}

Task<> CdnItemConfigsProvider::LoadItemAsync(Ref<Item> item)
{
    const auto start = Clock::now();
    BackendCdnItemResult result;
    try
    {
        std::optional<std::string> text = TryReadCache(*item);
        const bool isCached = text.has_value();
        result.Source = isCached ? BackendCdnItemSource::Cache : BackendCdnItemSource::Backend;
        if (!isCached)
        {
            text = co_await client.GetResponseAsync({.CompleteUrl = item->Url});
            if (!HasHash(*text, item->Hash))
                throw HashMismatchException("Cdn item client and backend hash don't match.");
        }
        configs->SetItem(item->Type, *text); // throws if the text is unreadable, so only readable texts are cached
        if (!isCached)
            Host::Platform::Current().files->WriteInBackground(CacheFile(*item), *text);
    }
    catch (const FormatException&) // from SetItem
    {
        result.Exception = std::current_exception();
        result.IsUnreadable = true;
    }
    catch (const std::exception&)
    {
        result.Exception = std::current_exception();
    }
    result.Elapsed = TimeSince(start);
    OnCdnItemConfigUpdated.Raise(item, result);
}

}
