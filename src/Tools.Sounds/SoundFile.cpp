#include "Tools.Sounds/SoundFile.h"

#include "Base/Errors.h"
#include "Tools.Sounds/Loudness.h"

#include <ogg/ogg.h>
#include <sndfile.h>

#include <numeric>

namespace Sounds
{

namespace
{

// A file in memory, to which the sound library writes.
struct MemoryFile
{
    std::string content;
    sf_count_t position = 0;

    static MemoryFile& From(void* file) { return *static_cast<MemoryFile*>(file); }
    sf_count_t Size() const { return static_cast<sf_count_t>(content.size()); }

    sf_count_t Seek(sf_count_t offset, int from)
    {
        if (from == SEEK_CUR)
            offset += position;
        else if (from == SEEK_END)
            offset += Size();
        position = offset;
        return position;
    }

    sf_count_t Write(const void* source, sf_count_t count)
    {
        content.resize(static_cast<size_t>(std::max(Size(), position + count)));
        std::copy_n(static_cast<const char*>(source), count, content.begin() + position);
        position += count;
        return count;
    }

    // Returns the functions with which the sound library uses a MemoryFile.
    static SF_VIRTUAL_IO Access()
    {
        return {
            .get_filelen = [](void* file) { return From(file).Size(); },
            .seek = [](sf_count_t offset, int from, void* file) { return From(file).Seek(offset, from); },
            .read = [](void*, sf_count_t, void*) { return sf_count_t(0); }, // The library only writes.
            .write = [](const void* source, sf_count_t count, void* file) { return From(file).Write(source, count); },
            .tell = [](void* file) { return From(file).position; },
        };
    }
};

// Sets the stream number in each page to 0. The library chooses a random number, but a recipe must always give the same
// file.
void ClearStreamNumbers(std::string& ogg)
{
    constexpr size_t Number = 14, Segments = 26; // byte offsets in the header of a page
    constexpr size_t BytesOfNumber = 4;
    for (size_t pageBegin = 0; pageBegin < ogg.size();)
    {
        auto* const header = reinterpret_cast<unsigned char*>(ogg.data() + pageBegin);
        // The header ends with the number of segments and the size of each segment. The body follows.
        unsigned char* const sizes = header + Segments + 1;
        unsigned char* const body = sizes + header[Segments];
        std::fill_n(header + Number, BytesOfNumber, 0);
        ogg_page page{header, body - header, body, std::accumulate(sizes, body, 0L)};
        ogg_page_checksum_set(&page); // The old checksum was calculated with the random number.
        pageBegin += static_cast<size_t>(page.header_len + page.body_len);
    }
}

// Returns the samples from `begin` to `end`. If there are two channels, left and right samples alternate.
std::vector<float> JoinChannels(const Stereo& sound, int channels, size_t begin, size_t end)
{
    std::vector<float> samples;
    for (size_t i = begin; i < end; ++i)
    {
        samples.push_back(sound.left[i]);
        if (channels == 2)
            samples.push_back(sound.right[i]);
    }
    return samples;
}

}

std::string WriteSound(const Stereo& sound, bool loops)
{
    const int channels = sound.left == sound.right ? 1 : 2;
    // Loops are long, so they are written as Ogg, which needs less space.
    const int format = loops ? SF_FORMAT_OGG | SF_FORMAT_VORBIS : SF_FORMAT_FLAC | SF_FORMAT_PCM_16;
    MemoryFile file;
    SF_VIRTUAL_IO access = MemoryFile::Access();
    SF_INFO info{.samplerate = SampleRate, .channels = channels, .format = format};
    SNDFILE* out = sf_open_virtual(&access, SFM_WRITE, &info, &file);
    if (!out)
        throw Base::IoException(sf_strerror(nullptr)); // Null returns the last error of the library.

    double quality = 0.5; // from 0 to 1; only used for Ogg
    sf_command(out, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof(quality));
    constexpr size_t FramesAtOnce = 4096; // The sound library crashes if it gets a minute of an Ogg file at once.
    for (size_t begin = 0; begin < sound.left.size(); begin += FramesAtOnce)
    {
        const size_t end = std::min(begin + FramesAtOnce, sound.left.size());
        const std::vector<float> part = JoinChannels(sound, channels, begin, end);
        // The result is not checked, because writing to memory does not fail.
        sf_write_float(out, part.data(), static_cast<sf_count_t>(part.size()));
    }
    sf_close(out);
    if (loops)
        ClearStreamNumbers(file.content);
    return std::move(file.content);
}

}
