#pragma once

#include "Tovrask.Nimbrel/AppPlugin.h"

#include <string>
#include <vector>

namespace Tovrask::Plinthor
{

// For products that have a different id in each store. The game has no such products.
struct IapPack
{
    std::string Id;
    std::string SuffixId;
    bool IsConsumable = false;
    std::string IapType;

    void CreateId(const std::string& prefixId) { Id = prefixId + "." + SuffixId; }
};

// The products of one store.
struct IapPacksGroup
{
    std::string StoreIapPrefix;
    Nimbrel::StoreGroup StoreGroup = Nimbrel::StoreGroup::None;
    std::vector<IapPack> IapPacks;

    void CreateIDsForIapPacks()
    {
        for (IapPack& pack : IapPacks)
            pack.CreateId(StoreIapPrefix);
    }
};

}
