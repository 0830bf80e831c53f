#pragma once

#include "Base/Task.h"
#include "Host/Scene/ISceneObject.h"
#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Controllers
{

struct ViewOrder
{
    AssetReference View; // An empty reference is ignored.
    int Count = 1;
};

// Creates views in advance, over several frames. A screen's LoadAsync calls this with the views that its OnCreate will
// place.
Task<> MakeViewsAheadAsync(AssetBundles::IAssetLoaderFactory* assets, std::vector<ViewOrder> neededViews);

template<class T>
T& CreateView(AssetBundles::IAssetLoaderFactory& assets, const AssetReference& view, Host::ISceneObject& parent)
{
    return *As<T>(&assets.Load<AssetBundles::ViewTemplate>(view).Create(&parent));
}

}
