#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

// How a rule of a tournament is shown. Its texts are keys. Their first value is the rule's number where they ask for
// it; the others are keys, too.
struct TournamentModifierViewConfig : Record
{
    AssetReference uiViewPrefab;    // beside the board
    AssetReference popupCellPrefab; // elsewhere, with its text
    AssetReference icon;            // of a rule without a class or origin
    std::string tooltipText;
    bool hasDynamicParamOnTooltip = false;
    std::vector<std::string> tooltipTextParams;
    std::string descriptionText;
    bool hasDynamicParamOnDescription = false;
    std::vector<std::string> descriptionTextParams;

    // Only of a bonus in battle.
    std::string bonusStatsMainText;     // its amount
    std::string mainTextIcon;           // beside the amount
    std::string tagPrefix;              // markup before both
    std::string classTargetTooltipText; // In place of tooltipText.
    std::string originTargetTooltipText;
    RECORD_TYPE
};

}
