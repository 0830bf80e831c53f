#include "Host/ApplicationEvents.h"

namespace Host
{

void ApplicationEvents::SetPaused(bool paused)
{
    if (isClosed || paused == isPaused)
        return;

    isPaused = paused;
    Raise(paused ? ApplicationEvent::Pause : ApplicationEvent::Resume);
}

void ApplicationEvents::SetFocus(bool focus)
{
    if (isClosed || focus == hasFocus)
        return;

    hasFocus = focus;
    Raise(focus ? ApplicationEvent::GainFocus : ApplicationEvent::LoseFocus);
}

void ApplicationEvents::WarnOfLowMemory() { Raise(ApplicationEvent::LowMemory); }

void ApplicationEvents::Close()
{
    if (isClosed)
        return;

    SetPaused(true);
    isClosed = true;
    hasFocus = false;
    Raise(ApplicationEvent::LoseFocus); // Also without focus: a game in the background went on since it was saved.
    Raise(ApplicationEvent::Quit);
}

// A listener that fails must not keep the next event from the others.
void ApplicationEvents::Raise(ApplicationEvent event)
{
    Base::Guard([&] { OnEvent.Raise(event); });
}

}
