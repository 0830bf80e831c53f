#pragma once

#include "Base/Record.h"

namespace Tovrask::Plinthor
{

// The common limits of all pop-ups that have a PopUpBEConfig. The backend may send other values.
struct MasterPopUpBEConfig : Record
{
    int32_t StartSessionPopUpCountLimit = 3; // how many pop-ups may open in the start window
    int32_t StartSessionTimeWindowDurationSeconds = 10;
    // the shortest time between two pop-ups after the start window
    int32_t MidSessionCooldownDurationSeconds = 15;
    RECORD_TYPE

    std::string ToText() const;
};

// A change from one screen to another. The screens are given by the ids of their states. "*" stands for any screen.
struct PopUpTransition
{
    std::string From;
    std::string To;
    STRUCT_TYPE
};

// The limits of one pop-up. The values are authored, and the backend may send others for the same id.
// During a silence, the pop-up may not open. The silences whose names begin with "Prepare" only prevent the preparation
// of the pop-up. Durations are in seconds of the session. A cap below 1 means that there is no cap.
struct PopUpBEConfig : Record
{
    std::string Id;
    int32_t FirstStartSilenceDuration = -1; // negative: the whole session
    // The silence applies to this many sessions, counted from the very first one. A negative number means all sessions.
    // If the duration is negative, too, there is no silence.
    int32_t FirstStartSilenceSessionCount = -1;
    int32_t ShowSessionSilenceDuration = 0;
    int32_t ShowLastShowSilenceDuration = 0;
    int32_t DailyCap = 0;
    int32_t FirstStartCap = 0;
    int32_t AppUpdateCap = 0;                // counted for each version, such as 1.4
    int32_t LastShowSilenceSessionCount = 0; // number of sessions until the pop-up may open again; 1: once a session
    int32_t PrepareSessionSilenceDuration = 0;
    int32_t PrepareLastShowSilenceDuration = 0;
    std::vector<PopUpTransition> Transitions; // the screen changes during which the pop-up may open; empty: all changes
    RECORD_TYPE
};

struct MasterPopUpPrefs : Record
{
    int32_t OpenedPopUpCount = 0;           // in this session
    TimeSpan MidSessionTimeWindowStartTime; // when the last pop-up closed, in session time; 0: none has closed
    RECORD_TYPE
};

struct PopUpPrefs : Record
{
    static constexpr int64_t NeverShown = -1;

    int32_t TodayShowCount = 0;
    DateTime LastShowDay;
    int32_t SinceAppUpdateShowCount = 0;
    std::string LastShowAppVersion;
    int32_t TotalShowCount = 0;
    int64_t LastShowSessionID = NeverShown;
    TimeSpan LastClosedSessionTime; // 0: not closed in this session; TimeSpan::MaxValue(): still open
    RECORD_TYPE
};

}
