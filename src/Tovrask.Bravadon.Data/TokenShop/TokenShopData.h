#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

// The token shop's cycle that the player saw last.
struct TokenShopData : Record
{
    std::string Id;              // Of the cycle.
    std::string TokenCreativeId; // The token's look.
    bool WasTokenMeltdownPopupShown = false;
    bool WasTokenRefreshedPopupShown = false;
    bool WasNewTokenPopupShown = false;
    bool NewTokensAvailable = false;
    int TokensSinceEnd = 0; // Gained after the cycle had ended: they do not melt with it.
    RECORD_TYPE
};

}
