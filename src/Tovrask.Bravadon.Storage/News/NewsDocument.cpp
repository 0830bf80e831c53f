#include "Tovrask.Bravadon.Storage/News/NewsDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(NewsTagUnlockDocument, Record,
    FIELD(UnlockDateTime, "uDT"))

RECORD(NewsDocument, Record,
    FIELD(LastSeenNewsTime, "lSNT"),
    FIELD(UnlockedTags, "uT"),
    FIELD(CollectedRewards, "cR"),
    FIELD(RedeemedCodes, "rC"),
    FIELD(DisplayedStartupNews, "dSN"),
    FIELD(DisplayedNews, "dN"))

}
