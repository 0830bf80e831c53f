#include "Tovrask.Bravadon.Logic/Purchasing/StoreIapPackLoader.h"

#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Nimbrel/StorePlugin.h"

namespace Tovrask::Bravadon::Logic
{

StoreIapPackLoader::StoreIapPackLoader(Nimbrel::StorePlugin& store, const Config::IapsCatalog& catalog,
    Data::StoreInfo& storeInfo, ApplicationEvents::ApplicationEventsDispatcher& events)
    : provider(store),
      storeInfo(storeInfo),
      events(events),
      loadedSubscription(provider.OnLoaded.Subscribe(this, &StoreIapPackLoader::OnLoaded))
{
    storeInfo.IsStoreAvailable = store.IsStoreAvailable();
    for (const Config::IapCatalogEntry* product : catalog.entries)
        storeLoadingIapPacks.push_back({.Id = product->id}); // The default type is consumable.
    LoadIfNeeded();
    events.AddListener(this); // If the app resumes before the store has answered, the list is sent again.
}

StoreIapPackLoader::~StoreIapPackLoader() { events.RemoveListener(this); }

void StoreIapPackLoader::LoadIfNeeded()
{
    if (!provider.Loaded())
        provider.Load(storeLoadingIapPacks);
}

void StoreIapPackLoader::OnLoaded(const std::vector<Store::StoreIapPack>& packs)
{
    storeInfo.StoreIapPacks = packs;
    OnIapPacksLoaded.Raise();
}

}
