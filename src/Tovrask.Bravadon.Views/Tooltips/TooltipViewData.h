#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

// Where a tooltip stands, and in which bubble.
struct TooltipPlace
{
    Host::ScenePointer<Host::SceneObject> Source; // what the arrow points at
    TooltipSettingsData TooltipSettings{};
    AssetReference PrefabReference{}; // a TooltipUiView that can show the data; by default, the usual one
};

struct TooltipViewData : TooltipPlace
{
    virtual ~TooltipViewData() = default;

    bool IsTutorialTooltip = false; // darkens everything except the source
    bool ShowIconAsLocked = false;
};

struct SimpleTooltipViewData : TooltipViewData
{
    std::string Title;
    std::string Description;
};

// What an artifact or a synergy gives.
struct BoostTooltipViewData : TooltipViewData
{
    std::string Name;
    std::string Description;
    std::string LevelText;
    int Level = 0;         // the tier that is reached; 0 for none
    int ArtifactTiers = 0; // how many tiers the artifact has; 0 for a synergy
    AssetReference Icon;
    std::optional<Host::Color> TitleColor;
};

struct GameModeTooltipData : TooltipViewData
{
    std::string CasualTitle;
    std::string CasualDescription;
    std::string RankedTitle;
    std::string RankedDescription;
};

struct PowerMeterTooltipViewData : SimpleTooltipViewData
{
    std::string GaugesText;
};

}
