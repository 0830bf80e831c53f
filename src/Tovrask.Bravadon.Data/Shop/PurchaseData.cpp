#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"

#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"

namespace Tovrask::Bravadon::Data
{

const Store::StoreIapPack* StoreInfo::GetStoreIapPack(std::string_view id) const
{
    const Store::StoreIapPack* found = nullptr;
    for (const Store::StoreIapPack& pack : StoreIapPacks)
    {
        if (pack.Id != id)
            continue;
        if (found)
            throw InvalidOperationException("The store lists " + pack.Id + " twice.");
        found = &pack;
    }
    return found;
}

std::string PurchaseData::IapPackId() const { return IapPack ? IapPack->id : std::string(); }

}
