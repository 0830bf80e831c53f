#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendRewardConfig;
}

namespace Tovrask::Bravadon::Config
{

// The rewards that the local server gives for the codes that players type.
struct CouponCodes : Record
{
    Map<std::string, List<Ref<BackendConfigs::BackendRewardConfig>>> rewards; // by code, in capitals

    RECORD_TYPE
};

}
