#include "Tovrask.Store/StoreIapPackProvider.h"

#include "Base/Json.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace Tovrask::Store
{

StoreIapPackProvider::StoreIapPackProvider(Nimbrel::StorePlugin& store)
    : store(store), subscription(store.OnStoreDataLoad.Subscribe(this, &StoreIapPackProvider::HandleLoad))
{
}

void StoreIapPackProvider::Load(const std::vector<StoreLoadingIapPack>& storeLoadingIapPacks)
{
    if (store.IsStoreAvailable())
        store.StartLoadingStoreData(WriteJson(storeLoadingIapPacks));
}

std::vector<StoreIapPack> StoreIapPackProvider::Parse(std::string_view jsonData)
{
    std::string text(jsonData);
    std::erase_if(text, [](unsigned char letter) { return std::isspace(letter); });
    if (text.empty() || text == "{}")
        return {};

    auto packs = ReadJson<std::vector<StoreIapPack>>(jsonData);
    for (const StoreIapPack& pack : packs)
    {
        if (pack.Id.empty())
            throw ArgumentNullException("id");
        if (pack.FormattedPrice.empty())
            throw ArgumentNullException("formattedPrice");
    }
    return packs;
}

void StoreIapPackProvider::HandleLoad(const std::string& data)
{
    const auto packs = Parse(data);
    loaded = true;
    OnLoaded.Raise(packs);
}

}
