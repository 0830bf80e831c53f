#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct CurrencyDocument : Record
{
    std::string Id;
    int Amount = 0;
    RECORD_TYPE
};

struct CurrencyValueDocument : Record
{
    int64_t Balance = 0;
    int64_t CumulativeCredit = 0;
    int64_t CumulativeDebit = 0;
    RECORD_TYPE
};

}
