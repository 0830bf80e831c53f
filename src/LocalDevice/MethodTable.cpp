#include "LocalDevice/MethodTable.h"

namespace LocalDevice
{

NativeValue MethodTable::Call(std::string_view method, const NativeValues& arguments)
{
    const auto found = methods.find(method);
    if (found != methods.end())
        return found->second(arguments);

    const std::string message = "The device has no method '" + std::string(method) + "'.";
    Base::Report(std::make_exception_ptr(Base::NotSupportedException(message)));
    return {};
}

void MethodTable::AddUnsupported(std::initializer_list<const char*> names)
{
    for (const char* name : names)
        methods[name] = [](const NativeValues&) { return NativeValue(); };
}

}
