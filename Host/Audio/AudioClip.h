#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Host
{

// A sound file in memory. It is decoded as far as somebody has played it, so that long music starts at once.
class AudioClip
{
public:
    // `file` is the content of a WAV, FLAC or Ogg file. Throws FormatException when it is none.
    explicit AudioClip(std::string file) : AudioClip(std::make_shared<const std::string>(std::move(file))) {}
    explicit AudioClip(std::shared_ptr<const std::string> file);
    ~AudioClip();

    int SampleRate() const { return sampleRate; }
    int ChannelCount() const { return channelCount; } // 1 or 2
    int64_t FrameCount() const { return frameCount; } // A frame is a sample of each channel.
    double Length() const { return static_cast<double>(frameCount) / sampleRate; } // seconds

    // The samples of at least so many frames; of the whole clip when it is shorter. One thread at a time.
    std::span<const int16_t> Decode(int64_t frames);

private:
    struct OpenFile;

    int sampleRate = 0;
    int channelCount = 0;
    int64_t frameCount = 0;
    std::unique_ptr<OpenFile> file; // Null when everything is decoded.
    std::vector<int16_t> samples;
};

}
