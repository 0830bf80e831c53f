#pragma once

#include "Base/Json.h"

// JSON that a newer program may have written.
namespace Base
{

namespace Details
{

void ReadNewerJson(std::string_view text, const ValueType& type, void* value, const JsonFormat& format);

}

// Like ReadJson, but a text that this program's enumeration does not have is no error. The member gets a value that the
// enumeration does not have either: EnumTable::Find returns null for it.
template<class T>
typename Details::JsonResult<T>::Type ReadNewerJson(std::string_view text, const JsonFormat& format = {})
{
    typename Details::JsonResult<T>::Type result{};
    Details::ReadNewerJson(text, Details::TypeOf<decltype(result)>::value, &result, format);
    return result;
}

}
