#pragma once

#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct QuestStateConfig : StateConfig
{
    std::string catchUpBannerLocalizationKey;
    std::string catchUpBannerLocalizationKeyPremium;
    RECORD_TYPE
};

}
