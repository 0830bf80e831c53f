#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(TokenShopData, Record,
    FIELD(Id),
    FIELD(TokenCreativeId),
    FIELD(WasTokenMeltdownPopupShown),
    FIELD(WasTokenRefreshedPopupShown),
    FIELD(WasNewTokenPopupShown),
    FIELD(NewTokensAvailable),
    FIELD(TokensSinceEnd))

}
