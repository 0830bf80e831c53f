#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Logic
{

// Returns true if a list or map, at any depth, contains null instead of a record. The callers refuse such data, so
// other code need not check for null.
bool HasNullElements(const ValueType& type, void* value);

template<class T>
bool HasNullElements(T value)
{
    return HasNullElements(Details::TypeOf<T>::value, &value);
}

}
