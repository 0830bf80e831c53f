#include "Tovrask.Bravadon.Data/UserData.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Data
{

RECORD(UserData, Record,
    FIELD(Name),
    FIELD(NameKey),
    FIELD(FlagShortCode))

RECORD(AppUsageData, Record,
    FIELD(LastActiveDay),
    FIELD(AppInstallationDateTime),
    FIELD(ActiveDaysSinceInstall),
    FIELD(ActiveDaysSinceRestore))

std::string AppUsageData::ToString() const
{
    const auto text = [](const std::optional<DateTime>& date) { return date ? date->ToText() : std::string(); };
    return Format("App Installation: {0}; Last Active Day: {1}; ActiveDaysSinceInstall: {2}; "
                  "ActiveDaysSinceRestore: {3} ",
        text(AppInstallationDateTime), text(LastActiveDay), ActiveDaysSinceInstall, ActiveDaysSinceRestore);
}

}
