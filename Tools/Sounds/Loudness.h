#pragma once

#include <vector>

namespace Sounds
{

constexpr int SampleRate = 48000; // samples a second

struct Stereo
{
    std::vector<float> left;
    std::vector<float> right;
};

// Of the loudest 0.4 seconds, as people hear it, in LUFS (ITU-R BS.1770).
double LoudnessOf(const Stereo& sound);

// The largest sample, in decibels below the limit.
double PeakOf(const Stereo& sound);

}
