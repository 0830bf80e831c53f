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
    // LoseFocus is raised even if the focus was lost before. This event saves the player, and the game may have gone on
    // since the last save.
    Raise(ApplicationEvent::LoseFocus);
    Raise(ApplicationEvent::Quit);
}

// Errors of listeners are reported and not thrown. Otherwise the next event would not be raised.
void ApplicationEvents::Raise(ApplicationEvent event)
{
    Base::Guard([&] { OnEvent.Raise(event); });
}

}
