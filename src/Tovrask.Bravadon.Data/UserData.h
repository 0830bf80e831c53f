#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

// The name and flag of the player or an opponent.
struct UserData : Record
{
    std::string Name;
    std::string NameKey; // of somebody with a name in the player's language; it goes before the name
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
