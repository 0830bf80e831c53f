#include "Tovrask.Store/StoreIapPackProvider.h"

#include "Base/Json.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace Tovrask::Store
{

namespace
{

// A store without products may return an empty text or an empty object.
bool HasNoProducts(std::string text)
{
    std::erase_if(text, [](unsigned char letter) { return std::isspace(letter) != 0; });
    return text.empty() || text == "{}";
}

std::vector<StoreIapPack> Parse(const std::string& json)
{
    if (HasNoProducts(json))
        return {};

    auto packs = ReadJson<std::vector<StoreIapPack>>(json);
    for (const StoreIapPack& pack : packs)
    {
        if (pack.Id.empty())
            throw ArgumentNullException("id");
        if (pack.FormattedPrice.empty())
            throw ArgumentNullException("formattedPrice");
    }
    return packs;
}

}

StoreIapPackProvider::StoreIapPackProvider(Nimbrel::StorePlugin& store)
    : store(store), dataLoaded(store.OnStoreDataLoad.Subscribe(this, &StoreIapPackProvider::HandleLoad))
{
}

void StoreIapPackProvider::Load(const std::vector<StoreLoadingIapPack>& packs)
{
    if (store.IsStoreAvailable())
        store.StartLoadingStoreData(WriteJson(packs));
}

void StoreIapPackProvider::HandleLoad(const std::string& json)
{
    std::vector<StoreIapPack> packs = Parse(json);
    loaded = true;
    OnLoaded.Raise(std::move(packs));
}

}
