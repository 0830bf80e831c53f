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

// Returns the loudness of the loudest 0.4 seconds, as people hear it, in LUFS (ITU-R BS.1770).
double LoudnessOf(const Stereo& sound);

// Returns the loudness on a phone. Its one small speaker plays almost nothing below 500 hertz.
double LoudnessOnPhone(const Stereo& sound);

// The largest sample, in decibels: 0 is the limit.
double PeakOf(const Stereo& sound);

struct Moment
{
    double start;    // seconds
    double loudness; // LUFS
};

// These functions take into account that a loop continues at its beginning. SeamOf compares the jump from the last
// sample to the first one with the largest jump within the loop. The result is in decibels. If it is above 0, the loop
// clicks.
Moment SoftestSecondOf(const Stereo& loop);
double SeamOf(const Stereo& loop);

// Throws FormatException if the sound cannot be heard on a phone, or if a loop falls silent.
void CheckHeard(const Stereo& sound, bool isLoop);

}
