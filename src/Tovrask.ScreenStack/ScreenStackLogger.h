#pragma once

#include "Base/Format.h"

#include <functional>
#include <string>

namespace Tovrask::ScreenStack
{

// Logs every step of the screens. Does nothing until a listener is registered.
class ScreenStackLogger
{
public:
    using Listener = std::function<void(const std::string&)>;

    static void Register(Listener newListener) { listener = std::move(newListener); }

    template<class... Values>
    static void Log(std::string_view message, const Values&... values)
    {
        if (listener)
            listener(Format(message, values...));
    }

private:
    static inline Listener listener;
};

}
