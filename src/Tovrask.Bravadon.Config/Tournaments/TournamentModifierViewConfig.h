#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

// Describes how a tournament modifier is shown. The texts are keys, and so are the parameters in the lists. If a text
// has a dynamic parameter, its first parameter is the modifier's number, for example a limit or a bonus.
struct TournamentModifierViewConfig : Record
{
    AssetReference uiViewPrefab;    // the view beside the board
    AssetReference popupCellPrefab; // the view everywhere else, which also shows the text
    AssetReference icon;            // for modifiers without a class or origin
    std::string tooltipText;
    bool hasDynamicParamOnTooltip = false;
    std::vector<std::string> tooltipTextParams;
    std::string descriptionText;
    bool hasDynamicParamOnDescription = false;
    std::vector<std::string> descriptionTextParams;

    // Only for modifiers that give a bonus in battle.
    std::string bonusStatsMainText;     // the amount of the bonus
    std::string mainTextIcon;           // beside the amount
    std::string tagPrefix;              // markup before the amount and the icon
    std::string classTargetTooltipText; // replaces tooltipText if the target is a class
    std::string originTargetTooltipText;
    RECORD_TYPE
};

}
