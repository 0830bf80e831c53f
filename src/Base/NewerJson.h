#pragma once

#include "Base/Json.h"

// JSON that a newer program may have written.
namespace Base
{

namespace Details
{

void ReadNewerJson(std::string_view text, const ValueType& type, void* value, const JsonFormat& format);

}

// Like ReadJson, but an unknown text for an enumeration is no error. The member then gets a value for which
// EnumTable::Find returns null. Unknown flags are left out.
template<class T>
typename Details::JsonResult<T>::Type ReadNewerJson(std::string_view text, const JsonFormat& format = {})
{
    typename Details::JsonResult<T>::Type result{};
    Details::ReadNewerJson(text, Details::TypeOf<decltype(result)>::value, &result, format);
    return result;
}

}
