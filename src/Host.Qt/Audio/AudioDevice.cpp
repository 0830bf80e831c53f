#include "Host.Qt/Audio/AudioDevice.h"

#include "Host.Qt/Audio/SoundStream.h"
#include "Host/ApplicationEvents.h"
#include "Host/Audio/AudioMixer.h"

#include <QtCore/QTimer>
#include <QtMultimedia/QAudioDevice>
#include <QtMultimedia/QAudioSink>
#include <QtMultimedia/QMediaDevices>

namespace Host
{

namespace
{

// A sound is heard at most 100 milliseconds late. PulseAudio also accepts smaller buffers, but below 40 milliseconds
// (two of Qt's periods), nothing is heard.
constexpr int BufferBytes = AudioMixer::SampleRate / 10 * SoundStream::BytesInFrame;

constexpr std::chrono::seconds RetryInterval(2);

QAudioFormat Format()
{
    QAudioFormat format;
    format.setSampleRate(AudioMixer::SampleRate);
    format.setChannelCount(SoundStream::Channels);
    format.setSampleFormat(QAudioFormat::Int16);
    return format;
}

}

// The sink reads samples from this device whenever it needs more.
class AudioDevice::Output : public SoundStream
{
public:
    using SoundStream::SoundStream;

    void Begin()
    {
        devices = std::make_unique<QMediaDevices>();
        connect(devices.get(), &QMediaDevices::audioOutputsChanged, this, &Output::Connect);
        retries.callOnTimeout(this, &Output::Connect);
        retries.start(RetryInterval); // No signal reports that the sound server has restarted.
        Connect();
    }

    void SetPaused(bool paused)
    {
        isPaused = paused;
        if (!sink)
            return; // Connect applies `isPaused` to the next sink.

        if (isPaused)
            sink->suspend();
        else if (sink->state() == QAudio::SuspendedState)
            sink->resume();
    }

private:
    // Called when devices such as headphones are connected or removed. After a restart of the sound server, no signal
    // reports that the output has stopped. Therefore, this function is also called at regular intervals.
    void Connect()
    {
        const QAudioDevice device = QMediaDevices::defaultAudioOutput();
        const bool isStopped = !sink || sink->state() == QAudio::StoppedState;
        if (!isStopped && device == current)
            return;

        current = device;
        sink.reset();
        if (device.isNull())
            return;

        sink = std::make_unique<QAudioSink>(device, Format());
        sink->setBufferSize(BufferBytes);
        sink->start(this);
        SetPaused(isPaused);
    }

    qint64 bytesAvailable() const override { return BufferBytes; } // There is always more to read.

    std::unique_ptr<QMediaDevices> devices;
    QAudioDevice current;
    std::unique_ptr<QAudioSink> sink;
    QTimer retries{this};
    bool isPaused = false;
};

AudioDevice::AudioDevice(AudioMixer& mixer, ApplicationEvents& events) : output(new Output(mixer))
{
    // The output is paused while the app is paused or all sound is turned off. Otherwise, the output would wake the
    // processor a hundred times a second, even for silence. It is not paused at the start, because the game sets its
    // volumes later.
    const auto updatePause = [this, &mixer, &events]
    {
        const bool isPaused = events.IsPaused() || mixer.IsSilent();
        QMetaObject::invokeMethod(output, [output = output, isPaused] { output->SetPaused(isPaused); });
    };
    application = events.OnEvent.Subscribe(updatePause);
    volume = mixer.OnVolumeChanged.Subscribe(updatePause);

    output->moveToThread(&thread);
    QObject::connect(&thread, &QThread::started, output, &Output::Begin);
    QObject::connect(&thread, &QThread::finished, output, &QObject::deleteLater);
    thread.setObjectName("Sound");
    thread.start(QThread::TimeCriticalPriority);
}

AudioDevice::~AudioDevice()
{
    application.End();
    volume.End();
    thread.quit();
    thread.wait();
}

}
