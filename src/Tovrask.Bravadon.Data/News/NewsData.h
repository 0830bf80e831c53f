#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct NewsTagUnlockData : Record
{
    std::optional<DateTime> UnlockDateTime;
    RECORD_TYPE
};

struct NewsData : Record
{
    std::optional<DateTime> LastSeenNewsTime = DateTime();
    Map<std::string, Ref<NewsTagUnlockData>> UnlockedTags; // By tag, such as the id of a league.
    List<std::string> CollectedRewards;
    List<std::string> RedeemedCodes; // codes whose gifts the player has already received
    List<std::string> DisplayedStartupNews;
    List<std::string> DisplayedNews; // each id once
    RECORD_TYPE
};

}
