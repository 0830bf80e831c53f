#pragma once

#include "Base/Event.h"

#include <QtCore/QThread>

namespace Host
{

class ApplicationEvents;
class AudioMixer;

// Plays the mixer's sound on the system's device, in a thread of its own: a long frame must not be heard.
class AudioDevice
{
public:
    AudioDevice(AudioMixer& mixer, ApplicationEvents& events);
    ~AudioDevice();

private:
    class Output;

    QThread thread;
    Output* const output; // lives in the thread
    Base::Subscription application;
    Base::Subscription volume;
};

}
