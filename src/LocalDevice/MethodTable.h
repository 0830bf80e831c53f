#pragma once

#include "Tovrask.Native.AndroidInterface/IActivity.h"

#include <functional>
#include <initializer_list>
#include <map>

namespace LocalDevice
{

using Tovrask::Native::AndroidInterface::NativeValue;
using Tovrask::Native::AndroidInterface::NativeValues;

// An object on the device's side, made of functions that the game calls by name.
class MethodTable : public Tovrask::Native::AndroidInterface::IActivity
{
public:
    // Returns null for a method that the device lacks. If the method is unknown, this is also reported.
    NativeValue Call(std::string_view method, const NativeValues& arguments) override;

    // The function takes all arguments of the method, or only the first ones:
    //   Add("isCompliant", [](const std::string& check) { return true; });
    template<class Function>
    void Add(std::string name, Function function)
    {
        methods[std::move(name)] = Wrap(std::function(std::move(function)));
    }

    // Adds the methods of a service that this device lacks. They do nothing and return null, which the game reads as
    // false, 0 or an empty text.
    void AddUnsupported(std::initializer_list<const char*> names);

private:
    using Method = std::function<NativeValue(const NativeValues&)>;

    template<class Result, class... Arguments>
    static Method Wrap(std::function<Result(Arguments...)> function)
    {
        return [function = std::move(function)](const NativeValues& values)
        { return Invoke(function, values, std::index_sequence_for<Arguments...>()); };
    }

    template<class Result, class... Arguments, size_t... Index>
    static NativeValue Invoke(const std::function<Result(Arguments...)>& function,
        [[maybe_unused]] const NativeValues& values, std::index_sequence<Index...>)
    {
        using Tovrask::Native::AndroidInterface::Unbox;
        if constexpr (std::is_void_v<Result>)
        {
            function(Unbox<std::decay_t<Arguments>>(Base::At(values, Index))...);
            return {};
        }
        else
        {
            return function(Unbox<std::decay_t<Arguments>>(Base::At(values, Index))...);
        }
    }

    std::map<std::string, Method, std::less<>> methods;
};

}
