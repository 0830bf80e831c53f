#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Networking
{

namespace ServerStatusInfoServerStatus
{

inline constexpr const char* Ok = "ok";
inline constexpr const char* Maintenance = "maintenance";

}

struct ServerStatusInfo : Record
{
    bool RequiresUpdate = false;
    std::string UpdateAppURL;
    std::string ServerVersion;
    std::optional<int64_t> MaintenanceEnd; // Unix milliseconds.
    std::optional<int> Cooldown;           // Seconds.
    std::string ServerStatus;
    RECORD_TYPE
};

}
