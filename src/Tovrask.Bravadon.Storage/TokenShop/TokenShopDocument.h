/*
 * Declares the token shop's record, whose flags start as false and whose count starts at zero.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct TokenShopDocument : Record
{
    std::string Id;
    std::string TokenCreativeId;
    bool WasTokenMeltdownPopupShown = false;
    bool WasTokenRefreshedPopupShown = false;
    bool WasNewTokenPopupShown = false;
    bool NewTokensAvailable = false;
    int TokensSinceEnd = 0;
    RECORD_TYPE
};

}
