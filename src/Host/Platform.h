#pragma once

#include "Host/ApplicationEvents.h"
#include "Host/Audio/AudioMixer.h"
#include "Host/FrameLoop.h"
#include "Host/Input/Input.h"
#include "Host/Preferences.h"

#include <memory>

namespace Host
{

class IDevice;
class IFiles;
class IHttp;

// The services of the device that the game runs on. There is one Platform at a time.
class Platform
{
public:
    Platform(std::unique_ptr<IFiles> files, std::unique_ptr<IHttp> http, std::unique_ptr<IDevice> device);
    ~Platform();
    Platform(const Platform&) = delete;
    Platform& operator=(const Platform&) = delete;

    static Platform& Current(); // Throws if there is no platform.

    const std::unique_ptr<IFiles> files;
    const std::unique_ptr<IHttp> http;
    const std::unique_ptr<IDevice> device;
    Preferences preferences{*files};
    ApplicationEvents events;
    FrameLoop frames;
    Input input{frames};
    AudioMixer audio{frames};
};

}
