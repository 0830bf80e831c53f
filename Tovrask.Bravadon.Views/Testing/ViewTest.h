#pragma once

#include "Tovrask.Bravadon.Views/Testing/ContentStage.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

struct ViewTest : testing::Test, ContentStage
{
    // Places a view from its template on the stage.
    template<class T = Host::ISceneObject>
    T& Create(const AssetReference& view)
    {
        return *As<T>(&loaders.Load<AssetBundles::ViewTemplate>(view).Create(nullptr));
    }
};

}
