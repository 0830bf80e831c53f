#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// Flags hidden from players of one country.
struct FlagExceptionsConfig : Record
{
    std::string UserFlag;
    List<std::string> BannedFlags;
    RECORD_TYPE
};

struct CountryFlagsConfig : Record
{
    bool Enabled = false;
    List<Ref<FlagExceptionsConfig>> Exceptions;
    List<std::string> GlobalBannedFlags;
    List<std::string> TopSortedFlags;
    RECORD_TYPE
};

}
