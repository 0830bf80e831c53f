#include "Host/Testing/SoundFile.h"

#include <bit>
#include <cmath>
#include <cstdint>

namespace Host::Testing
{

std::string SoundFile(std::span<const float> samples)
{
    std::string file;
    const auto add = [&](auto number)
    {
        for (size_t i = 0; i < sizeof(number); ++i)
            file += static_cast<char>(number >> 8 * i);
    };
    const auto size = static_cast<uint32_t>(samples.size() * 2);
    file += "RIFF";
    add(size + 36);
    file += "WAVEfmt ";
    add(uint32_t(16));
    add(uint16_t(1)); // uncompressed samples
    add(uint16_t(1)); // one channel
    add(uint32_t(48000));
    add(uint32_t(96000)); // bytes a second
    add(uint16_t(2));     // bytes a frame
    add(uint16_t(16));    // bits a sample
    file += "data";
    add(size);
    for (const float sample : samples)
        add(static_cast<int16_t>(std::lround(sample * 32767)));
    return file;
}

}
