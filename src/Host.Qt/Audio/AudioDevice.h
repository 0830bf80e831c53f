#pragma once

#include "Base/Event.h"

#include <QtCore/QThread>

namespace Host
{

class ApplicationEvents;
class AudioMixer;

// Plays the mixer's sound on the system's default device. It uses its own thread, so that a long frame does not
// interrupt the sound.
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
