#include "Tovrask.Bravadon.Networking/Schema/ServerStatusInfo.h"

namespace Tovrask::Bravadon::Networking
{

RECORD(ServerStatusInfo, Record,
    FIELD(RequiresUpdate, "rU"),
    FIELD(UpdateAppURL, "uAU"),
    FIELD(ServerVersion, "sV"),
    FIELD(MaintenanceEnd, "mE"),
    FIELD(Cooldown, "c"),
    FIELD(ServerStatus, "sS"))

}
