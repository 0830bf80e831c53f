#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"

#include "Host.Qt/Bundles/SpareViews.h"

namespace Tovrask::Bravadon::Controllers
{

Task<> MakeViewsAheadAsync(AssetBundles::IAssetLoaderFactory* assets, std::vector<ViewOrder> orders)
{
    Host::SpareViews::Counts counts;
    for (const auto& [view, count] : orders)
    {
        if (view.RuntimeKeyIsValid())
            counts[assets->Load<AssetBundles::ViewTemplate>(view).Name()] += count;
    }
    return Host::SpareViews::Current().MakeAsync(std::move(counts));
}

}
