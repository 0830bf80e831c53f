#include "Tovrask.Bravadon.Simulation/Data/CompareOperation.h"

#include "Base/Errors.h"

namespace Tovrask::Bravadon::Simulation
{

ENUM(CompareOperation, VALUE(Equal), VALUE(NotEqual), VALUE(Less),
    VALUE(LessOrEqual), VALUE(Greater), VALUE(GreaterOrEqual),
    VALUE(Modulo))

bool Comparer::Compare(int32_t firstValue, CompareOperation operation, int32_t secondValue)
{
    switch (operation)
    {
    case CompareOperation::Equal:
        return firstValue == secondValue;
    case CompareOperation::NotEqual:
        return firstValue != secondValue;
    case CompareOperation::Less:
        return firstValue < secondValue;
    case CompareOperation::LessOrEqual:
        return firstValue <= secondValue;
    case CompareOperation::Greater:
        return firstValue > secondValue;
    case CompareOperation::GreaterOrEqual:
        return firstValue >= secondValue;
    case CompareOperation::Modulo:
        return secondValue != 0 && int64_t{firstValue} % secondValue == 0; // As int32_t, INT32_MIN % -1 overflows.
    }
    throw NotImplementedException(
        "Comparison with operation " + std::to_string(static_cast<int32_t>(operation)) + " is not implemented.");
}

}
