/*
 * Pairs the members of the token shop's record with short keys, which stay the same when a member
 * is renamed.
 */
#include "Tovrask.Bravadon.Storage/TokenShop/TokenShopDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(TokenShopDocument, Record,
    FIELD(Id, "id"),
    FIELD(TokenCreativeId, "cId"),
    FIELD(WasTokenMeltdownPopupShown, "tMPS"),
    FIELD(WasTokenRefreshedPopupShown, "tRPS"),
    FIELD(WasNewTokenPopupShown, "nTPS"),
    FIELD(NewTokensAvailable, "nTA"),
    FIELD(TokensSinceEnd, "tSE"))

}
