#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(NotificationData, Record,
    FIELD(AskedForAuthorization))

RECORD(RateThisAppData, Record,
    FIELD(UserRated),
    FIELD(RateLastSeenAtTournament),
    FIELD(UserRateTries))

RECORD(MaintenanceData, Record,
    FIELD(Enabled),
    FIELD(EndDate),
    FIELD(RetryCooldownEndDate),
    FIELD(HasPendingReward))

RECORD(ScreenStateData, Record,
    FIELD(Time),
    FIELD(FrameCount),
    FIELD(Id))

}
