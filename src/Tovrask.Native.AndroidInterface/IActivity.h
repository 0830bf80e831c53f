#pragma once

#include "Base/Errors.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Tovrask::Native::AndroidInterface
{

class IActivity;

// A value that is sent to the device's side or comes from there. std::monostate is null.
using NativeValue = std::variant<std::monostate, bool, int32_t, int64_t, float, std::string, std::vector<std::string>,
    std::vector<uint8_t>, std::shared_ptr<IActivity>>;
using NativeValues = std::vector<NativeValue>;

// An object on the device's side of the app: the app's activity, or an object that one of its getters returns.
class IActivity
{
public:
    virtual ~IActivity() = default;

    // If the method throws, the caller gets the same error.
    virtual NativeValue Call(std::string_view method, const NativeValues& arguments) = 0;
};

// Returns the value as a T. Null becomes false, 0 or an empty text. If the value has any other type, this throws.
template<class T>
T Unbox(const NativeValue& value)
{
    if (const T* found = std::get_if<T>(&value))
        return *found;
    if (!std::holds_alternative<std::monostate>(value))
        throw InvalidCastException("The device's side and the game differ on the type of a value.");

    return T();
}

}
