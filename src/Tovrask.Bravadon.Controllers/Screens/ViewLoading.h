#pragma once

#include "Base/Task.h"
#include "Host/Scene/ISceneObject.h"
#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Controllers
{

struct ViewOrder
{
    AssetReference View; // None is left out.
    int Count = 1;
};

// For a screen's LoadAsync: has the views that its OnCreate will place made over several frames.
Task<> MakeViewsAheadAsync(AssetBundles::IAssetLoaderFactory* assets, std::vector<ViewOrder> orders);

template<class T>
T& CreateView(AssetBundles::IAssetLoaderFactory& assets, const AssetReference& view, Host::ISceneObject& parent)
{
    return *As<T>(&assets.Load<AssetBundles::ViewTemplate>(view).Create(&parent));
}

}
