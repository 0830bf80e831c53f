#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"

#include "Host/ApplicationEvents.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"

namespace Tovrask::ApplicationEvents
{

namespace
{

using Notification = void (IApplicationEventsListener::*)();

Notification NotificationOf(Host::ApplicationEvent event)
{
    switch (event)
    {
    case Host::ApplicationEvent::Pause:
        return &IApplicationEventsListener::OnApplicationPause;
    case Host::ApplicationEvent::Resume:
        return &IApplicationEventsListener::OnApplicationResume;
    case Host::ApplicationEvent::LoseFocus:
        return &IApplicationEventsListener::OnApplicationLoseFocus;
    case Host::ApplicationEvent::GainFocus:
        return &IApplicationEventsListener::OnApplicationGainFocus;
    case Host::ApplicationEvent::Quit:
        return &IApplicationEventsListener::OnApplicationQuit;
    case Host::ApplicationEvent::LowMemory:
        return &IApplicationEventsListener::OnLowMemory;
    }
    throw ArgumentOutOfRangeException("event");
}

}

ApplicationEventsDispatcher::ApplicationEventsDispatcher(Host::ApplicationEvents& events)
    : subscription(events.OnEvent.Subscribe(this, &ApplicationEventsDispatcher::Dispatch))
{
}

void ApplicationEventsDispatcher::Dispatch(Host::ApplicationEvent event)
{
    const Notification notification = NotificationOf(event);
    const bool lastFirst = event == Host::ApplicationEvent::Quit; // The newest listener ends first.
    listeners.CallAll([=](IApplicationEventsListener& listener) { (listener.*notification)(); }, lastFirst);
}

}
