#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

// The position of a tooltip, and the template of its bubble.
struct TooltipPlace
{
    Host::ScenePointer<Host::SceneObject> Source; // what the arrow points at
    TooltipSettingsData TooltipSettings{};
    // The template of the bubble. If empty, the type of the data decides which template is used.
    AssetReference PrefabReference{};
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

// Describes the effects of an artifact or a synergy.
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
