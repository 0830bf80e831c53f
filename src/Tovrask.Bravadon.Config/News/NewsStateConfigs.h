#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct GameGuideIntroStateConfig : StateConfig
{
    AssetReference tooltipUiView;
    RECORD_TYPE
};

struct NewsStateConfig : StateConfig
{
    RECORD_TYPE
};

}
