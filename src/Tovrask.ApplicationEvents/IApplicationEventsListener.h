#pragma once

namespace Tovrask::ApplicationEvents
{

// Hears what happens to the app as a whole. It overrides what it needs.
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
