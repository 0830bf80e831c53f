#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"

#include "Host.Qt/Bundles/SpareViews.h"

namespace Tovrask::Bravadon::Controllers
{

Task<> MakeViewsAheadAsync(AssetBundles::IAssetLoaderFactory* assets, std::vector<ViewOrder> neededViews)
{
    Host::SpareViews::Counts counts; // by the name of the template
    for (const auto& [view, count] : neededViews)
    {
        if (view.RuntimeKeyIsValid())
            counts[assets->Load<AssetBundles::ViewTemplate>(view).Name()] += count;
    }
    return Host::SpareViews::Current().MakeAsync(std::move(counts));
}

}
