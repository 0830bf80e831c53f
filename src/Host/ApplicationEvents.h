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

// Events of the whole app. The platform sets the state with the functions below. Each change raises OnEvent only once.
class ApplicationEvents
{
public:
    Base::Event<ApplicationEvent> OnEvent;

    bool IsPaused() const { return isPaused; } // No frame runs until the app resumes.

    void SetPaused(bool paused);
    void SetFocus(bool focus);
    void WarnOfLowMemory();
    void Close(); // raises Pause, LoseFocus and Quit, because the game saves its data on Pause and on LoseFocus

private:
    void Raise(ApplicationEvent event);

    bool isPaused = false;
    bool hasFocus = false;
    bool isClosed = false;
};

}
