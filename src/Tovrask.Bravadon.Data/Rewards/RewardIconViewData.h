#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Data
{

// A reward in a cell of the reward track, the battle pass or an offer.
struct RewardIconViewData
{
    AssetReference Icon;
    AssetReference ClaimedIcon;           // of a chest: open
    std::optional<Host::Color> CardColor; // Champions and heroes stand on a card.
    bool IsFaceDown = false;              // of a card
    std::string AmountText;               // Empty for a single chest.
    std::string Name;
};

}
