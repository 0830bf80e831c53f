#include "Base/Json.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/StorePlugin.h"
#include "Tovrask.Store/StorePacks.h"

#include <set>

namespace Tovrask::Bravadon::Controllers
{

// Removes the store's products from the game, or requests all of them from the store.
class StoreMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        return {
            Button("FakeEmptyStoreResponse", [this] { Application().StoreInfo.StoreIapPacks.clear(); }),
            Button("FakeFullStoreResponse", [this] { RequestAllProducts(); }),
        };
    }

private:
    void RequestAllProducts() const
    {
        std::set<std::string> requestedIds;
        std::vector<Store::StoreLoadingIapPack> packs;
        for (const Config::IapCatalogEntry* product : Catalogs().IapsCatalog->entries)
        {
            const bool isNewId = requestedIds.insert(product->id).second; // Several entries may have the same id.
            if (isNewId)
                packs.push_back({.Id = product->id});
        }
        Context().NativeFactory.Store.StartLoadingStoreData(WriteJson(packs));
    }
};

DEVELOPER_MENU(StoreMenu)

}
