#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <optional>
#include <string>

namespace Tovrask::Bravadon::Data
{

// What the view of a tournament's extra rule shows.
struct TournamentModifierViewData
{
    AssetReference Icon;

    // The class or origin that the rule concerns. Empty if it concerns all champions.
    std::string ClassOriginId;
    std::string ClassOriginName;
    std::optional<Host::Color> Color;

    std::string AmountText; // text beside the board: "2/3"
    std::string LimitText;  // text in popups, which do not count the player's champions: "3"
    std::string TooltipText;
    std::string DescriptionText;

    bool IsForbidden = false;
    bool IsNegativeValue = false;         // The bonus is a penalty.
    bool HasMaxNumberOfChampions = false; // No more champions of the class or origin may enter.
    bool ExceededLimit = false;           // The player's army breaks the rule.
};

}
