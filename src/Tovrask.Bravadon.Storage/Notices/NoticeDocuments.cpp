#include "Tovrask.Bravadon.Storage/Notices/NoticeDocuments.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(NotificationDocument, Record,
    FIELD(AskedForAuthorization, "hAFA"))

RECORD(RateThisAppDocument, Record,
    FIELD(UserRated, "uR"),
    FIELD(RateLastSeenAtTournament, "rLSAT"),
    FIELD(UserRateTries, "uRTs"))

RECORD(MaintenanceDocument, Record,
    LOCAL(Enabled, "e"),
    LOCAL(EndDate, "eD"),
    LOCAL(RetryCooldownEndDate, "rCED"),
    LOCAL(HasPendingReward, "hPR"))

RECORD(ScreenStateDocument, Record,
    FIELD(Time, "ti"),
    FIELD(FrameCount, "fc"),
    FIELD(Id, "id"))

}
