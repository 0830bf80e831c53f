#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

// Whether the player may be asked to allow notifications.
struct NotificationData : Record
{
    bool AskedForAuthorization = false;
    RECORD_TYPE

    // true after the shop's daily chest was opened, which is a good moment to ask; not saved
    bool AskForAuthorization = false;
};

struct RateThisAppData : Record
{
    bool UserRated = false;
    int RateLastSeenAtTournament = 0;
    int UserRateTries = 0;
    RECORD_TYPE
};

struct MaintenanceData : Record
{
    bool Enabled = false;
    std::optional<DateTime> EndDate;
    std::optional<DateTime> RetryCooldownEndDate;
    bool HasPendingReward = false;
    RECORD_TYPE
};

// The screen that was open when the app was paused.
struct ScreenStateData : Record
{
    float Time = 0; // seconds on this screen, without pauses
    int FrameCount = 0;
    std::string Id;
    RECORD_TYPE
};

}
