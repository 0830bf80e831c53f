#pragma once

#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"
#include "Tovrask.Store/StoreIapPackProvider.h"

namespace Tovrask::ApplicationEvents
{
class ApplicationEventsDispatcher;
}

namespace Tovrask::Bravadon::Config
{
struct IapsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct StoreInfo;
}

namespace Tovrask::Bravadon::Logic
{

// Sends the list of the game's products to the store, and keeps the prices that it returns. If there is no answer yet
// when the app resumes, the list is sent again.
class StoreIapPackLoader : private ApplicationEvents::IApplicationEventsListener
{
public:
    StoreIapPackLoader(Nimbrel::StorePlugin& store, const Config::IapsCatalog& catalog, Data::StoreInfo& storeInfo,
        ApplicationEvents::ApplicationEventsDispatcher& events);
    ~StoreIapPackLoader() override;

    Event<> OnIapPacksLoaded;

    void LoadIfNeeded();

private:
    void OnApplicationResume() override { LoadIfNeeded(); }
    void OnApplicationQuit() override { loadedSubscription = {}; }
    void OnLoaded(const std::vector<Store::StoreIapPack>& packs);

    Store::StoreIapPackProvider provider;
    std::vector<Store::StoreLoadingIapPack> storeLoadingIapPacks;
    Data::StoreInfo& storeInfo;
    ApplicationEvents::ApplicationEventsDispatcher& events;
    Subscription loadedSubscription;
};

}
