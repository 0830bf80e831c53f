#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Tovrask::Native::AndroidInterface
{

class IActivity;

// A value that goes to the device's side or comes from there. The first is a null.
using NativeValue = std::variant<std::monostate, bool, int32_t, int64_t, float, std::string, std::vector<std::string>,
    std::vector<uint8_t>, std::shared_ptr<IActivity>>;

// An object on the device's side of the app: the app's activity, or one that a getter of it hands out.
class IActivity
{
public:
    virtual ~IActivity() = default;

    // Whatever the method throws comes out here. An unknown method throws NotSupportedException.
    virtual NativeValue Call(std::string_view method, const std::vector<NativeValue>& arguments = {}) = 0;
};

}
