#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct NotificationDocument : Record
{
    bool AskedForAuthorization = false;
    RECORD_TYPE
};

struct RateThisAppDocument : Record
{
    bool UserRated = false;
    int RateLastSeenAtTournament = 0;
    int UserRateTries = 0;
    RECORD_TYPE
};

struct MaintenanceDocument : Record
{
    bool Enabled = false;
    std::optional<DateTime> EndDate;
    std::optional<DateTime> RetryCooldownEndDate;
    bool HasPendingReward = false;
    RECORD_TYPE
};

// The screen that was open when the app was paused.
struct ScreenStateDocument : Record
{
    float Time = 0; // seconds on this screen, without pauses
    int FrameCount = 0;
    std::string Id;
    RECORD_TYPE
};

}
