#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

// The name and flag of the player or an opponent.
struct UserData : Record
{
    std::string Name;
    std::string NameKey; // text key of a translated name; if set, it is used instead of Name
    std::string FlagShortCode;
    RECORD_TYPE
};

struct AppUsageData : Record
{
    std::optional<DateTime> LastActiveDay;
    std::optional<DateTime> AppInstallationDateTime;
    int ActiveDaysSinceInstall = 0;
    int ActiveDaysSinceRestore = 0;
    RECORD_TYPE

    std::string ToString() const;
};

}
