#pragma once

#include "Base/Event.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Nimbrel
{
class StorePlugin;
}

namespace Tovrask::Store
{

// Asks the store what its products cost.
class StoreIapPackProvider
{
public:
    explicit StoreIapPackProvider(Nimbrel::StorePlugin& store);

    Event<std::vector<StoreIapPack>> OnLoaded;
    bool Loaded() const { return loaded; } // true after the first valid answer of the store

    void Load(const std::vector<StoreLoadingIapPack>& packs); // Does nothing without a store.

private:
    void HandleLoad(const std::string& json);

    Nimbrel::StorePlugin& store;
    bool loaded = false;
    Subscription dataLoaded;
};

}
