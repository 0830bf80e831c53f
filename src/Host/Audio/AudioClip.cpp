#include "Host/Audio/AudioClip.h"

#include "Base/Errors.h"

#include <sndfile.h>

#include <algorithm>
#include <cstring>

namespace Host
{

namespace
{

constexpr double LongestClip = 30 * 60; // seconds; a damaged file may claim any length
constexpr int64_t PartLength = 1 << 12; // frames; short, because the caller waits while a part is decoded

}

struct AudioClip::OpenFile
{
    explicit OpenFile(std::shared_ptr<const std::string> content) : content(std::move(content))
    {
        SF_VIRTUAL_IO access{
            .get_filelen = [](void* file) { return From(file).Size(); },
            .seek = [](sf_count_t offset, int from, void* file) { return From(file).Seek(offset, from); },
            .read = [](void* target, sf_count_t count, void* file) { return From(file).Read(target, count); },
            .write = nullptr, // The file is only read.
            .tell = [](void* file) { return From(file).position; },
        };
        sound = sf_open_virtual(&access, SFM_READ, &info, this);
        if (!sound)
            throw Base::FormatException(std::string("This is no sound: ") + sf_strerror(nullptr));

        // Otherwise, samples that are too loud for a 16-bit number would turn into noise.
        sf_command(sound, SFC_SET_CLIPPING, nullptr, SF_TRUE);
    }
    ~OpenFile() { sf_close(sound); }
    OpenFile(const OpenFile&) = delete;

    static OpenFile& From(void* file) { return *static_cast<OpenFile*>(file); }

    sf_count_t Size() const { return static_cast<sf_count_t>(content->size()); }

    sf_count_t Seek(sf_count_t offset, int from)
    {
        const sf_count_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? position : Size();
        return position = std::clamp<sf_count_t>(start + offset, 0, Size());
    }

    sf_count_t Read(void* target, sf_count_t count)
    {
        count = std::min(count, Size() - position);
        std::memcpy(target, content->data() + position, static_cast<size_t>(count));
        position += count;
        return count;
    }

    const std::shared_ptr<const std::string> content;
    sf_count_t position = 0;
    int64_t nextFrame = 0;
    SF_INFO info{};
    SNDFILE* sound;
};

AudioClip::AudioClip(std::shared_ptr<const std::string> content) : file(std::make_unique<OpenFile>(std::move(content)))
{
    sampleRate = file->info.samplerate;
    channelCount = file->info.channels;
    frameCount = file->info.frames;
    if (sampleRate <= 0 || channelCount < 1 || channelCount > 2 || frameCount < 1 || Length() > LongestClip)
        throw Base::FormatException("Expected a sound of one or two channels and at most half an hour.");
}

AudioClip::~AudioClip() = default;

std::span<const int16_t> AudioClip::Decode(int64_t from, int64_t count)
{
    if (!samples)
    {
        samples = std::make_unique_for_overwrite<int16_t[]>(static_cast<size_t>(frameCount * channelCount));
        isDecoded.resize(static_cast<size_t>((frameCount + PartLength - 1) / PartLength));
    }
    DecodeParts(from, from + count);
    DecodeParts(0, from + count - frameCount); // The frames beyond the end are those of the next repetition.
    return {samples.get(), static_cast<size_t>(frameCount * channelCount)};
}

void AudioClip::DecodeParts(int64_t from, int64_t end)
{
    end = std::min(end, frameCount);
    const int64_t firstPart = from / PartLength;
    for (int64_t part = firstPart; part * PartLength < end; ++part)
    {
        if (!isDecoded[static_cast<size_t>(part)])
            DecodePart(static_cast<size_t>(part));
    }
}

void AudioClip::DecodePart(size_t part)
{
    const int64_t begin = static_cast<int64_t>(part) * PartLength;
    const int64_t length = std::min(PartLength, frameCount - begin);
    int16_t* const target = samples.get() + begin * channelCount;
    if (file->nextFrame != begin)
        sf_seek(file->sound, begin, SEEK_SET);
    file->nextFrame = begin + length;
    const int64_t read = std::max<int64_t>(sf_readf_short(file->sound, target, length), 0);
    // silence for the samples that a damaged file lacks
    std::fill(target + read * channelCount, target + length * channelCount, 0);

    isDecoded[part] = true;
    const bool isWholeClipDecoded = std::ranges::find(isDecoded, false) == isDecoded.end();
    if (isWholeClipDecoded)
        file.reset(); // The file is no longer needed.
}

}
