#pragma once

#include "Base/Event.h"
#include "Tovrask.Native.AndroidInterface/IActivity.h"

#include <map>
#include <type_traits>

namespace Tovrask::Native::AndroidInterface
{

// The only connection between the game and the device's side of the app. Only one manager exists at a time.
//   const auto uid = AndroidPluginManager::Instance().ActivityCall<std::string>("getUid");
class AndroidPluginManager
{
public:
    explicit AndroidPluginManager(IActivity& activity);
    ~AndroidPluginManager();
    AndroidPluginManager(const AndroidPluginManager&) = delete;
    AndroidPluginManager& operator=(const AndroidPluginManager&) = delete;

    static AndroidPluginManager& Instance(); // Throws if no manager exists.

    template<class Result = void, class... Arguments>
    Result ActivityCall(std::string_view method, const Arguments&... arguments)
    {
        return Call<Result>(activity, method, arguments...);
    }

    // Calls a method of the object that the activity returns from `getter`. The object is kept for later calls.
    template<class Result = void, class... Arguments>
    Result CallAnActivityRef(std::string_view getter, std::string_view method, const Arguments&... arguments)
    {
        return Call<Result>(ObjectOf(getter), method, arguments...);
    }

    // Calls a method that returns a text. The first text that is not blank is cached, so use this only for texts that
    // never change while the app runs.
    std::string CallCached(std::string_view method);

    // Returns the event for a message that the device's side sends to an object of the game. The event contains the
    // message's text.
    Event<std::string>& MessagesTo(std::string_view object, std::string_view message);

    // The device's side calls this, from any thread. The message is delivered in the next frame.
    static void SendMessage(std::string object, std::string message, std::string text = {});
    void Deliver(std::string_view object, std::string_view message, const std::string& text) const;

private:
    template<class Result, class... Arguments>
    static Result Call(IActivity& object, std::string_view method, const Arguments&... arguments)
    {
        const NativeValue result = object.Call(method, {NativeValue(arguments)...});
        if constexpr (!std::is_void_v<Result>)
            return Unbox<Result>(result);
    }

    IActivity& ObjectOf(std::string_view getter);

    IActivity& activity;
    std::map<std::string, std::shared_ptr<IActivity>, std::less<>> objects; // by getter
    std::map<std::string, std::string, std::less<>> answers;                // by method
    std::map<std::string, Event<std::string>, std::less<>> messages;        // by the object and the name of the message
};

}
