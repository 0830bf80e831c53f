#pragma once

#include "Base/Listeners.h"

namespace Host
{
class ApplicationEvents;
enum class ApplicationEvent;
}

namespace Tovrask::ApplicationEvents
{

class IApplicationEventsListener;

// Tells its listeners what happens to the app, the first added first. Only when the app quits it begins with the last.
class ApplicationEventsDispatcher
{
public:
    explicit ApplicationEventsDispatcher(Host::ApplicationEvents& events);

    void AddListener(IApplicationEventsListener* listener) { listeners.Add(listener); }
    void RemoveListener(IApplicationEventsListener* listener) { listeners.Remove(listener); }

private:
    void Dispatch(Host::ApplicationEvent event);

    Listeners<IApplicationEventsListener> listeners;
    Subscription subscription;
};

}
