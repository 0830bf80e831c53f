#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

// The token shop's cycle that the player saw last.
struct TokenShopData : Record
{
    std::string Id;              // the cycle's id
    std::string TokenCreativeId; // decides which pictures the tokens have
    bool WasTokenMeltdownPopupShown = false;
    bool WasTokenRefreshedPopupShown = false;
    bool WasNewTokenPopupShown = false;
    bool NewTokensAvailable = false;
    // Tokens that the player got after the cycle's end. They are kept when older tokens are changed into gold.
    int TokensSinceEnd = 0;
    RECORD_TYPE
};

}
