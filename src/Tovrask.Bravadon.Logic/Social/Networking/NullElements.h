#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Logic
{

// Whether a list or map, at any depth, has a null in place of a record. Such an answer counts as unreadable, so nobody
// else needs to look.
bool HasNullElements(const ValueType& type, void* value);

template<class T>
bool HasNullElements(T value)
{
    return HasNullElements(Details::TypeOf<T>::value, &value);
}

}
