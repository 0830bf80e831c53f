#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct NewsTagUnlockDocument : Record
{
    std::optional<DateTime> UnlockDateTime;
    RECORD_TYPE
};

struct NewsDocument : Record
{
    std::optional<DateTime> LastSeenNewsTime;
    Map<std::string, Ref<NewsTagUnlockDocument>> UnlockedTags;
    List<std::string> CollectedRewards;
    List<std::string> RedeemedCodes;
    List<std::string> DisplayedStartupNews;
    List<std::string> DisplayedNews;
    RECORD_TYPE
};

}
