#pragma once

#include "Base/Event.h"

namespace Host
{

enum class ApplicationEvent
{
    Pause,
    Resume,
    LoseFocus,
    GainFocus,
    Quit,
    LowMemory,
};

// What happens to the app as a whole. The platform tells its state here, and everybody hears each change once.
class ApplicationEvents
{
public:
    Base::Event<ApplicationEvent> OnEvent;

    bool IsPaused() const { return isPaused; } // No frame runs until the app resumes.

    void SetPaused(bool paused);
    void SetFocus(bool focus);
    void WarnOfLowMemory();
    void Close(); // Pause, LoseFocus, Quit: the clocks are stored on the first and the player on the second.

private:
    void Raise(ApplicationEvent event);

    bool isPaused = false;
    bool hasFocus = false;
    bool isClosed = false;
};

}
