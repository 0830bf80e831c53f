#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// What a card is worth that the player cannot use.
struct CoinReplacementAmountRow : Record
{
    std::string RarityId;
    int Amount = 0;
    RECORD_TYPE
};

}
