#include "Host.Qt/Audio/SoundStream.h"

#include "Host/Audio/AudioMixer.h"

#include <algorithm>

namespace Host
{

qint64 SoundStream::readData(char* data, qint64 size)
{
    mixed.resize(static_cast<size_t>(size / BytesInFrame * Channels));
    mixer.Mix(mixed); // Mix keeps all samples between -1 and 1.
    std::ranges::transform(
        mixed, reinterpret_cast<int16_t*>(data), [](float sample) { return static_cast<int16_t>(sample * INT16_MAX); });
    return static_cast<qint64>(mixed.size() * sizeof(int16_t));
}

}
