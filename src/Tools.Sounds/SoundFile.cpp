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

constexpr size_t FramesAtOnce = 4096;

// A file in memory, to which the sound library writes.
struct MemoryFile
{
    std::string content;
    sf_count_t position = 0;

    static MemoryFile& From(void* file) { return *static_cast<MemoryFile*>(file); }
    sf_count_t Size() const { return static_cast<sf_count_t>(content.size()); }

    sf_count_t Seek(sf_count_t offset, int from)
    {
        return position = offset + (from == SEEK_SET ? 0 : from == SEEK_CUR ? position : Size());
    }

    sf_count_t Write(const void* source, sf_count_t count)
    {
        content.resize(static_cast<size_t>(std::max(Size(), position + count)));
        std::copy_n(static_cast<const char*>(source), count, content.begin() + position);
        position += count;
        return count;
    }
};

// Sets the stream number in each page to 0. The library chooses a random number, but a recipe must always give the same
// file.
void RemoveNumbers(std::string& ogg)
{
    constexpr size_t Number = 14, Segments = 26; // byte offsets in the header of a page
    for (size_t place = 0; place < ogg.size();)
    {
        auto* const header = reinterpret_cast<unsigned char*>(ogg.data() + place);
        unsigned char* const sizes = header + Segments + 1;
        unsigned char* const body = sizes + header[Segments];
        std::fill_n(header + Number, 4, 0);
        ogg_page page{header, body - header, body, std::accumulate(sizes, body, 0L)};
        ogg_page_checksum_set(&page);
        place += static_cast<size_t>(page.header_len + page.body_len);
    }
}

}

std::string WriteSound(const Stereo& sound, bool loops)
{
    const size_t channels = sound.left == sound.right ? 1 : 2;
    SF_VIRTUAL_IO access{
        .get_filelen = [](void* file) { return MemoryFile::From(file).Size(); },
        .seek = [](sf_count_t offset, int from, void* file) { return MemoryFile::From(file).Seek(offset, from); },
        .read = [](void*, sf_count_t, void*) { return sf_count_t(0); },
        .write = [](const void* source, sf_count_t count, void* file)
        { return MemoryFile::From(file).Write(source, count); },
        .tell = [](void* file) { return MemoryFile::From(file).position; },
    };
    MemoryFile file;
    SF_INFO info{.samplerate = SampleRate,
        .channels = static_cast<int>(channels),
        .format = loops ? SF_FORMAT_OGG | SF_FORMAT_VORBIS : SF_FORMAT_FLAC | SF_FORMAT_PCM_16};
    SNDFILE* out = sf_open_virtual(&access, SFM_WRITE, &info, &file);
    if (!out)
        throw Base::IoException(sf_strerror(nullptr));

    double quality = 0.5;
    sf_command(out, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof(quality));
    std::vector<float> part;
    for (size_t begin = 0; begin < sound.left.size(); begin += FramesAtOnce)
    {
        part.clear();
        for (size_t i = begin; i < std::min(begin + FramesAtOnce, sound.left.size()); ++i)
        {
            part.push_back(sound.left[i]);
            if (channels == 2)
                part.push_back(sound.right[i]);
        }
        // The result is not checked, because writing to memory does not fail.
        sf_write_float(out, part.data(), static_cast<sf_count_t>(part.size()));
    }
    sf_close(out);
    if (loops)
        RemoveNumbers(file.content);
    return std::move(file.content);
}

}
