#pragma once

#include "Base/Event.h"
#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"

#include <optional>

namespace Tovrask::Nimbrel
{

// The base of plugins. The functions of a plugin call methods on the device's side by name, and messages from there
// raise events.
class Plugin
{
public:
    Plugin(const Plugin&) = delete;
    Plugin& operator=(const Plugin&) = delete;

protected:
    // Calls go to the object that the activity returns from `getter`. If `getter` is empty, they go to the activity.
    explicit Plugin(std::string getter = {}, std::string object = "NativeInterface");
    ~Plugin() = default;

    template<class Result = void, class... Arguments>
    Result Call(std::string_view method, const Arguments&... arguments) const
    {
        auto& manager = Native::AndroidInterface::AndroidPluginManager::Instance();
        return getter.empty() ? manager.ActivityCall<Result>(method, arguments...)
                              : manager.CallAnActivityRef<Result>(getter, method, arguments...);
    }

    void OnMessage(std::string_view message, std::function<void(const std::string&)> handler);

    template<class T>
    void OnMessage(std::string_view message, const Event<T>& event)
    {
        OnMessage(message,
            [&event](const std::string& text)
            {
                if (event.IsEmpty())
                    return; // An invalid text does not matter if nobody listens.

                T value{};
                Read(text, value);
                event.Raise(std::move(value));
            });
    }

    void OnMessage(std::string_view message, const Event<>& event);

    // When the message arrives, the event is raised with this fixed value.
    void OnMessage(std::string_view message, const Event<bool>& event, bool value);

    // When the message arrives, its value is stored in `current`, and the event is raised with it.
    void OnMessage(std::string_view message, const Event<bool>& event, std::optional<bool>& current);

private:
    static void Read(const std::string& text, std::string& value) { value = text; }
    static void Read(const std::string& text, bool& value) { value = text == "true"; }
    static void Read(const std::string& text, int32_t& value);

    const std::string getter;
    const std::string object;
    Subscriptions messages;
};

}
