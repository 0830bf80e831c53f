#include "Tovrask.Bravadon.Data/News/NewsData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(NewsTagUnlockData, Record,
    FIELD(UnlockDateTime))

RECORD(NewsData, Record,
    FIELD(LastSeenNewsTime),
    FIELD(UnlockedTags),
    FIELD(CollectedRewards),
    FIELD(RedeemedCodes),
    FIELD(DisplayedStartupNews),
    FIELD(DisplayedNews))

}
