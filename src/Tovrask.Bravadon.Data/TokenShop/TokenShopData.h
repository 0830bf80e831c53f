#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

// The token shop's cycle that the player saw last.
struct TokenShopData : Record
{
    std::string Id;              // the cycle's id
    std::string TokenCreativeId; // the look of the cycle's tokens
    bool WasTokenMeltdownPopupShown = false;
    bool WasTokenRefreshedPopupShown = false;
    bool WasNewTokenPopupShown = false;
    bool NewTokensAvailable = false;
    // tokens that the player got after the cycle's end; they stay when the old ones are changed into gold
    int TokensSinceEnd = 0;
    RECORD_TYPE
};

}
