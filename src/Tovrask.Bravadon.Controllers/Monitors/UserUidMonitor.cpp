#include "Tovrask.Bravadon.Controllers/Monitors/UserUidMonitor.h"

#include "Base/Json.h"
#include "Host/Platform.h"
#include "Tovrask.Native/TraceMetadata.h"

namespace Tovrask::Bravadon::Controllers
{

struct ChangedUidMetadata : Record
{
    std::string OldUid;
    std::string NewUid;
    RECORD_TYPE
};
RECORD(ChangedUidMetadata, Record,
    FIELD(OldUid),
    FIELD(NewUid))

UserUidMonitor::UserUidMonitor(std::function<std::string()> getCurrentUid)
    : getCurrentUid(std::move(getCurrentUid)),
      preferences(Host::Platform::Current().preferences.Open("userUidMonitor.preferences"))
{
    resumed = Host::Platform::Current().events.OnEvent.Subscribe(
        [this](Host::ApplicationEvent event)
        {
            if (event == Host::ApplicationEvent::Resume)
                CheckForUidChange();
        });
    CheckForUidChange();
}

void UserUidMonitor::CheckForUidChange()
{
    ChangedUidMetadata change;
    change.OldUid = preferences.GetString("LastUid");
    change.NewUid = getCurrentUid();
    if (change.OldUid == change.NewUid)
        return;

    preferences.Set("LastUid", change.NewUid);
    if (!change.OldUid.empty())
        Native::TraceMetadata::ReportNonFatalError("Uid changed", WriteJson(&change, {.memberNames = true}));
}

}
