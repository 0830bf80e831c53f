#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Data
{

// A reward in a cell of the reward track, the battle pass or an offer.
struct RewardIconViewData
{
    AssetReference Icon;
    AssetReference ClaimedIcon;           // the open chest; empty for other rewards
    std::optional<Host::Color> CardColor; // Only champions and heroes are shown on a card.
    bool IsFaceDown = false;              // If true, only the back of the card is shown.
    std::string AmountText;               // Can be empty for a single chest.
    std::string Name;
};

}
