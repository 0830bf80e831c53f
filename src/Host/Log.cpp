#include "Host/Log.h"

#include "Base/Errors.h"

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <vector>

namespace Host
{

namespace
{

using Listener = std::shared_ptr<LogListener::Function>;

// The mutex is locked while listeners run, so that no listener is called after its end. It is recursive, because a
// listener may add and end other listeners.
struct Listeners
{
    std::recursive_mutex mutex;
    std::vector<Listener> list;

    bool Contains(const Listener& listener) const
    {
        return std::find(list.begin(), list.end(), listener) != list.end();
    }
};

// Never destroyed: threads may log until the very end.
Listeners& AllListeners()
{
    static auto* const listeners = new Listeners;
    return *listeners;
}

const char* NameOf(LogKind kind)
{
    switch (kind)
    {
    case LogKind::Error:
        return "Error";
    case LogKind::Assert:
        return "Assertion failed";
    case LogKind::Warning:
        return "Warning";
    case LogKind::Log:
        return "Log";
    case LogKind::Exception:
        return "Exception";
    }
    return "Log";
}

void CallListeners(const LogMessage& message)
{
    thread_local bool isCalling = false;
    if (isCalling)
        return; // A listener has written this message. If the listeners were called again, this could go on forever.

    isCalling = true;
    const Base::Finally reset([] { isCalling = false; });

    Listeners& listeners = AllListeners();
    const std::lock_guard lock(listeners.mutex);
    // A listener may add or end other listeners. So the loop uses a copy, and skips listeners that have ended.
    for (const Listener& listener : std::vector(listeners.list))
        if (listeners.Contains(listener))
            Base::Guard([&] { (*listener)(message); });
}

}

void WriteLog(LogKind kind, std::string_view text)
{
    std::fprintf(stderr, "%s: %.*s\n", NameOf(kind), static_cast<int>(text.size()), text.data());

    const bool isFault = kind != LogKind::Log && kind != LogKind::Warning;
    CallListeners({
        .kind = kind,
        .text = std::string(text),
        .stackTrace = isFault ? CurrentStackTrace() : std::string(),
    });
}

void LogException(const std::exception_ptr& error) { WriteLog(LogKind::Exception, Base::Describe(error)); }

LogListener::LogListener(Function function) : function(std::make_shared<Function>(std::move(function)))
{
    const std::lock_guard lock(AllListeners().mutex);
    AllListeners().list.push_back(this->function);
}

LogListener::~LogListener()
{
    const std::lock_guard lock(AllListeners().mutex);
    std::erase(AllListeners().list, function);
}

}
