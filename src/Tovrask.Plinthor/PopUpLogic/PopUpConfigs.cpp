#include "Tovrask.Plinthor/PopUpLogic/PopUpConfigs.h"

#include "Base/Format.h"

namespace Tovrask::Plinthor
{

RECORD(MasterPopUpBEConfig, Record,
    FIELD(StartSessionPopUpCountLimit, "sL"),
    FIELD(StartSessionTimeWindowDurationSeconds, "sSWD"),
    FIELD(MidSessionCooldownDurationSeconds, "mSWD"))

STRUCT(PopUpTransition, FIELD(From, "f"), FIELD(To, "t"))

RECORD(PopUpBEConfig, Record,
    FIELD(Id, "id"),
    SIGNED(FirstStartSilenceDuration, "fSSD"),
    SIGNED(FirstStartSilenceSessionCount, "fSSSC"),
    FIELD(ShowSessionSilenceDuration, "sSSD"),
    FIELD(ShowLastShowSilenceDuration, "sLSSD"),
    FIELD(DailyCap, "dC"),
    FIELD(FirstStartCap, "fSC"),
    FIELD(AppUpdateCap, "aUC"),
    FIELD(LastShowSilenceSessionCount, "lSSSC"),
    FIELD(PrepareSessionSilenceDuration, "pSSD"),
    FIELD(PrepareLastShowSilenceDuration, "pLSSD"),
    FIELD(Transitions, "sTSIds"))

RECORD(MasterPopUpPrefs, Record,
    FIELD(OpenedPopUpCount, "oPUC"),
    FIELD(MidSessionTimeWindowStartTime, "mSTW"))

RECORD(PopUpPrefs, Record,
    FIELD(TodayShowCount, "tSC"),
    FIELD(LastShowDay, "lSD"),
    FIELD(SinceAppUpdateShowCount, "sAUS"),
    FIELD(LastShowAppVersion, "lSAV"),
    FIELD(TotalShowCount, "ttSC"),
    FIELD(LastShowSessionID, "lSSI"),
    FIELD(LastClosedSessionTime, "lST"))

std::string MasterPopUpBEConfig::ToText() const
{
    return Format("[MasterPopUpBEConfig: StartSessionPopUpCountLimit={0}, StartSessionTimeWindowDurationSeconds={1}, "
                  "MidSessionCooldownDurationSeconds={2}]",
        StartSessionPopUpCountLimit, StartSessionTimeWindowDurationSeconds, MidSessionCooldownDurationSeconds);
}

}
