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
    bool Loaded() const { return loaded; } // The store has answered at least once.

    void Load(const std::vector<StoreLoadingIapPack>& storeLoadingIapPacks); // Does nothing without a store.

    static std::vector<StoreIapPack> Parse(std::string_view jsonData);

private:
    void HandleLoad(const std::string& data);

    Nimbrel::StorePlugin& store;
    bool loaded = false;
    Subscription subscription;
};

}
