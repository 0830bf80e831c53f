#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

struct TooltipViewData
{
    virtual ~TooltipViewData() = default;

    Host::ScenePointer<Host::SceneObject> Source; // what the arrow points at
    TooltipSettingsData TooltipSettings;
    AssetReference PrefabReference; // a TooltipUiView that can show the data
};

struct SimpleTooltipViewData : TooltipViewData
{
    std::string Description;
};

// What an artifact or a synergy gives.
struct BoostTooltipViewData : TooltipViewData
{
    bool IsArtifactTooltip = false;
    std::string Name;
    std::string Description;
    std::string LevelText;
    int Level = 0; // the tier that is reached; 0 for none
    AssetReference Icon;
};

}
