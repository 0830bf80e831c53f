#pragma once

namespace Tovrask::ApplicationEvents
{

// Receives events of the whole app. A class that implements this overrides only what it needs.
class IApplicationEventsListener
{
public:
    virtual ~IApplicationEventsListener() = default;

    virtual void OnApplicationPause() {}
    virtual void OnApplicationResume() {}
    virtual void OnApplicationQuit() {}
    virtual void OnApplicationLoseFocus() {}
    virtual void OnApplicationGainFocus() {}
    virtual void OnLowMemory() {}
};

}
