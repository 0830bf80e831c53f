#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <optional>
#include <string>

namespace Tovrask::Bravadon::Data
{

// The icon and the texts of a tournament's extra rule.
struct TournamentModifierViewData
{
    AssetReference Icon;

    // The class or origin that the rule concerns. Empty if it concerns all champions.
    std::string ClassOriginId;
    std::string ClassOriginName;
    std::optional<Host::Color> Color;

    std::string AmountText; // shown beside the board, such as "2/3": 2 placed champions, 3 allowed
    std::string LimitText;  // shown in popups, such as "3": 3 allowed champions
    std::string TooltipText;
    std::string DescriptionText;

    bool IsForbidden = false;
    bool IsNegativeValue = false;         // true if the bonus is a penalty
    bool HasMaxNumberOfChampions = false; // Exactly the allowed number of champions is placed.
    bool ExceededLimit = false;           // The player's army breaks the rule.
};

}
