#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <optional>
#include <string>

namespace Tovrask::Bravadon::Data
{

// A rule that a tournament adds, as it is shown.
struct TournamentModifierViewData
{
    AssetReference Icon;

    // Whom it concerns. Empty when it concerns all.
    std::string ClassOriginId;
    std::string ClassOriginName;
    std::optional<Host::Color> Color;

    std::string AmountText; // Beside the board: "2/3".
    std::string LimitText;  // Before there is an army: "3".
    std::string TooltipText;
    std::string DescriptionText;

    bool IsForbidden = false;
    bool IsNegativeValue = false;         // The bonus is a penalty.
    bool HasMaxNumberOfChampions = false; // No more of them may enter.
    bool ExceededLimit = false;           // The player's army breaks the rule.
};

}
