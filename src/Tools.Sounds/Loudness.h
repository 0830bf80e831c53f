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

// The same on a phone, whose one small speaker gives nearly nothing below 500 hertz.
double LoudnessOnPhone(const Stereo& sound);

// The largest sample, in decibels: 0 is the limit.
double PeakOf(const Stereo& sound);

struct Moment
{
    double start;    // seconds
    double loudness; // LUFS
};

// A loop has no end: these also look at how it goes on at its beginning. A seam is the step from the last sample to
// the first, in decibels above the largest step elsewhere. Above 0 it clicks.
Moment SoftestSecondOf(const Stereo& loop);
double SeamOf(const Stereo& loop);

// Throws FormatException when no phone lets one hear the sound, or when a loop falls silent.
void CheckHeard(const Stereo& sound, bool loops);

}
