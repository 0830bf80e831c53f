#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// A rank that players reach with trophies.
struct RankBackendConfig : Record
{
    std::string RankId;
    int MinTrophies = 0;
    RECORD_TYPE
};

struct RankedSeasonBackendConfig : Record
{
    std::string SeasonId;
    int64_t StartDateAsLong = 0; // Unix milliseconds.
    int64_t EndDateAsLong = 0;
    RECORD_TYPE
};

}
