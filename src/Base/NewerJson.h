#pragma once

#include "Base/Json.h"

// JSON that a newer program may have written.
namespace Base
{

namespace Details
{

void ReadNewerJson(std::string_view text, const ValueType& type, void* value, const JsonFormat& format);

}

// Like ReadJson, but an enumeration's word that this program lacks is no error: it becomes a value that the enumeration
// lacks too. EnumTable::Find tells them.
template<class T>
typename Details::JsonResult<T>::Type ReadNewerJson(std::string_view text, const JsonFormat& format = {})
{
    typename Details::JsonResult<T>::Type result{};
    Details::ReadNewerJson(text, Details::TypeOf<decltype(result)>::value, &result, format);
    return result;
}

}
