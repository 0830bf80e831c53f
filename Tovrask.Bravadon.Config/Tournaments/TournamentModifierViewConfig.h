#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{
// How a rule of a tournament is shown beside the board.
struct TournamentModifierViewConfig : Record
{
    AssetReference icon;     // None: that of the class or origin.
    std::string tooltipText; // A key. {0} is the rule's number.
    RECORD_TYPE
};
}
