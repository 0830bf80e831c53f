#pragma once

#include "Base/Record.h"

namespace Tovrask::Plinthor
{

// What limits all pop-ups that have a PopUpBEConfig. The backend may send other values.
struct MasterPopUpBEConfig : Record
{
    int32_t StartSessionPopUpCountLimit = 3; // so many in the start window
    int32_t StartSessionTimeWindowDurationSeconds = 10;
    int32_t MidSessionCooldownDurationSeconds = 15; // after one has closed, later in the session
    RECORD_TYPE

    std::string ToText() const;
};

// Screens, by the ids of their states; "*" is any.
struct PopUpTransition
{
    std::string From;
    std::string To;
    STRUCT_TYPE
};

// What limits one pop-up. Its author sets the values, and the backend may send others for the same id.
// Silences are in seconds of the session, and a cap below 1 is none.
struct PopUpBEConfig : Record
{
    std::string Id;
    int32_t FirstStartSilenceDuration = -1; // negative: the whole session
    int32_t FirstStartSilenceSessionCount =
        -1; // in the first so many sessions; negative: in all. Both negative: never.
    int32_t ShowSessionSilenceDuration = 0;
    int32_t ShowLastShowSilenceDuration = 0;
    int32_t DailyCap = 0;
    int32_t FirstStartCap = 0;
    int32_t AppUpdateCap = 0;                // for each version like 1.4
    int32_t LastShowSilenceSessionCount = 0; // 1: once a session
    int32_t PrepareSessionSilenceDuration = 0;
    int32_t PrepareLastShowSilenceDuration = 0;
    std::vector<PopUpTransition> Transitions; // on which it may open; none: on any
    RECORD_TYPE
};

struct MasterPopUpPrefs : Record
{
    int32_t OpenedPopUpCount = 0;           // in this session
    TimeSpan MidSessionTimeWindowStartTime; // when the last one closed; 0: none has
    RECORD_TYPE
};

struct PopUpPrefs : Record
{
    int32_t TodayShowCount = 0;
    DateTime LastShowDay;
    int32_t SinceAppUpdateShowCount = 0;
    std::string LastShowAppVersion;
    int32_t TotalShowCount = 0;
    int64_t LastShowSessionID = -1; // never
    TimeSpan LastClosedSessionTime; // 0: not in this session; the longest span: it is open
    RECORD_TYPE
};

}
