#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Host
{

// A sound file in memory. Only the parts that are played are decoded, so that long music starts without a delay at any
// position.
class AudioClip
{
public:
    // `file` is the content of a WAV, FLAC or Ogg file. Throws FormatException if it cannot be played.
    explicit AudioClip(std::string file) : AudioClip(std::make_shared<const std::string>(std::move(file))) {}
    explicit AudioClip(std::shared_ptr<const std::string> file);
    ~AudioClip();

    int SampleRate() const { return sampleRate; }
    int ChannelCount() const { return channelCount; } // 1 or 2
    int64_t FrameCount() const { return frameCount; } // A frame is a sample of each channel.
    double Length() const { return static_cast<double>(frameCount) / sampleRate; } // seconds

    // Decodes `count` frames from the frame `from` on. Beyond the end, decoding continues at the beginning. Returns the
    // samples of the whole clip, but the other frames may not be decoded yet. Not thread-safe.
    std::span<const int16_t> Decode(int64_t from, int64_t count);

private:
    struct OpenFile;

    void DecodeParts(int64_t from, int64_t end);
    void DecodePart(size_t part);

    int sampleRate = 0;
    int channelCount = 0;
    int64_t frameCount = 0;
    std::unique_ptr<OpenFile> file; // Null when everything is decoded.
    std::unique_ptr<int16_t[]> samples;
    std::vector<bool> isDecoded; // by part
};

}
