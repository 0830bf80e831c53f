#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Simulation
{

enum class CompareOperation
{
    Equal = 0,
    NotEqual = 1,
    Less = 2,
    LessOrEqual = 3,
    Greater = 4,
    GreaterOrEqual = 5,
    Modulo = 6 // The first value is a multiple of the second.
};
ENUM_TYPE(CompareOperation)

namespace Comparer
{

bool Compare(int32_t firstValue, CompareOperation operation, int32_t secondValue);

}

}
