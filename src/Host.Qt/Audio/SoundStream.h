#pragma once

#include <QtCore/QIODevice>

#include <cstdint>
#include <vector>

namespace Host
{

class AudioMixer;

// The mixer's sound as an endless stream of 16-bit samples, left and right in turn.
class SoundStream : public QIODevice
{
public:
    static constexpr int Channels = 2;
    static constexpr int BytesInFrame = Channels * sizeof(int16_t);

    explicit SoundStream(AudioMixer& mixer) : mixer(mixer) { open(ReadOnly | Unbuffered); }

    bool isSequential() const override { return true; }

protected:
    qint64 writeData(const char*, qint64) override { return -1; }
    qint64 readData(char* data, qint64 size) override;

private:
    AudioMixer& mixer;
    std::vector<float> mixed;
};

}
