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

// Passes events of the app on to its listeners, in the order in which they were added. When the app quits, the order is
// reversed.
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
