#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// The coins that a player gets for a card that is of no use any more.
struct CoinReplacementAmountRow : Record
{
    std::string RarityId;
    int Amount = 0;
    RECORD_TYPE
};

}
