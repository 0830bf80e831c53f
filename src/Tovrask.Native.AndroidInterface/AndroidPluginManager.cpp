#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"

#include "Base/Format.h"
#include "Base/MainLoop.h"
#include "Base/Unicode.h"

namespace Tovrask::Native::AndroidInterface
{

namespace
{

AndroidPluginManager* instance = nullptr;

std::string KeyOf(std::string_view object, std::string_view message)
{
    return std::string(object) + "." + std::string(message);
}

}

AndroidPluginManager::AndroidPluginManager(IActivity& activity) : activity(activity)
{
    if (instance)
        throw InvalidOperationException("The device's side is connected already.");

    instance = this;
}

AndroidPluginManager::~AndroidPluginManager() { instance = nullptr; }

AndroidPluginManager& AndroidPluginManager::Instance()
{
    if (!instance) // No activity is connected.
        throw ArgumentNullException("ActivityObject", "Argument 'ActivityObject' must not be null");

    return *instance;
}

IActivity& AndroidPluginManager::ObjectOf(std::string_view getter)
{
    const auto cached = objects.find(getter);
    if (cached != objects.end())
        return *cached->second;

    auto object = ActivityCall<std::shared_ptr<IActivity>>(getter);
    if (!object) // The activity has no object for this getter.
        throw ArgumentNullException("obj", "Argument 'obj' must not be null");

    return *objects.emplace(getter, std::move(object)).first->second;
}

std::string AndroidPluginManager::CallCached(std::string_view method)
{
    const auto cached = answers.find(method);
    if (cached != answers.end())
        return cached->second;

    std::string answer = ActivityCall<std::string>(method);
    if (!IsBlank(answer)) // A blank text is not cached, so the next call asks the device again.
        answers.emplace(method, answer);
    return answer;
}

Event<std::string>& AndroidPluginManager::MessagesTo(std::string_view object, std::string_view message)
{
    return messages[KeyOf(object, message)];
}

void AndroidPluginManager::SendMessage(std::string object, std::string message, std::string text)
{
    // The device's side may call this function from any thread, but the receivers run on the main thread.
    MainLoop::Post(
        [object = std::move(object), message = std::move(message), text = std::move(text)]
        {
            if (instance) // The game may have ended before this frame.
                instance->Deliver(object, message, text);
        });
}

void AndroidPluginManager::Deliver(std::string_view object, std::string_view message, const std::string& text) const
{
    const auto receivers = messages.find(KeyOf(object, message));
    if (receivers == messages.end())
        throw InvalidOperationException(Format("'{0}' has no receiver for the message '{1}'.", object, message));

    receivers->second.Raise(text);
}

}
