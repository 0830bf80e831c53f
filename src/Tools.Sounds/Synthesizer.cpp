#include "Tools.Sounds/Synthesizer.h"

#include "Base/Format.h"
#include "Tools.Sounds/Notes.h"
#include "Tools.Sounds/Room.h"
#include "Tools.Sounds/SoundRecipe.h"

#include <cmath>
#include <numbers>
#include <numeric>
#include <random>

namespace Sounds
{

namespace
{

constexpr double HighestPeak = -1;   // decibels; below 0, because the wave can be a little higher between two samples
constexpr double Inaudible = 0.0003; // fraction of the loudest sample
constexpr double LongestSound = 300; // seconds
constexpr size_t SamplesPerUpdate = 32; // samples between two updates of pitch, loudness and filters
constexpr double Detune = 0.08;         // semitones between the outermost voices
constexpr double Spread = 0.7;          // distance of the outermost voices from the middle; 1 is the far left or right
constexpr double VibratoHertz = 5;
constexpr size_t SeedsOfLayer = 1000; // Each voice of each note needs a seed of its own.
constexpr double Tau = 2 * std::numbers::pi;

double FactorOf(double decibels) { return std::pow(10, decibels / 20); }

// Returns the current value of a setting that changes during a note. `part` is the fraction of the note that has been
// played. Most of the change happens in the first third, as in the sound of a drum or a string.
double Sweep(const std::vector<float>& values, double part)
{
    return values.back() + (values.front() - values.back()) * std::exp(-4 * part);
}

double SweepHertz(const std::vector<float>& values, double part)
{
    return values.back() * std::pow(values.front() / values.back(), std::exp(-4 * part));
}

// Keeps the sounds below a frequency, or those above it. This is a state variable filter with trapezoidal integration.
class Filter
{
public:
    // Calculates the weights with which Low() filters at this frequency.
    void SetHertz(double hertz)
    {
        // At half of the sample rate, the tangent would be infinite.
        const double cutoff = std::tan(std::numbers::pi * std::clamp(hertz, 10.0, SampleRate * 0.45) / SampleRate);
        bandWeight = 1 / (1 + cutoff * (cutoff + Damping));
        sharedWeight = cutoff * bandWeight;
        lowWeight = cutoff * sharedWeight;
    }

    double Low(double sample)
    {
        const double v3 = sample - low;
        const double v1 = bandWeight * band + sharedWeight * v3;
        const double v2 = low + sharedWeight * band + lowWeight * v3;
        band = 2 * v1 - band;
        low = 2 * v2 - low;
        lastBand = v1;
        return v2;
    }

    double High(double sample)
    {
        const double below = Low(sample);
        return sample - Damping * lastBand - below;
    }

private:
    static constexpr double Damping = 1.2;

    double bandWeight = 0, sharedWeight = 0, lowWeight = 0;
    double band = 0, low = 0, lastBand = 0;
};

// Rounds the edge of a wave. A sharp edge would add other pitches.
double Edge(double phase, double step)
{
    if (phase < step)
        return -std::pow(phase / step - 1, 2);
    if (phase > 1 - step)
        return std::pow((phase - 1) / step + 1, 2);
    return 0;
}

double Noise(std::mt19937& random) { return static_cast<double>(random()) / 0x80000000 - 1; }

double Saw(double phase, double step) { return 2 * phase - 1 - Edge(phase, step); }

// Removes the mean of the noise. It would push the speaker to one side, and it would fade more slowly than the rest.
// Also gives every noise the same loudness.
void Normalize(std::vector<double>& noise)
{
    constexpr double Strength = 0.33;
    const double mean = std::accumulate(noise.begin(), noise.end(), 0.0) / static_cast<double>(noise.size());
    double energy = 0;
    for (double& sample : noise)
    {
        sample -= mean;
        energy += std::pow(sample, 2);
    }
    const double factor = Strength / std::sqrt(energy / static_cast<double>(noise.size()));
    for (double& sample : noise)
        sample *= factor;
}

// Noise that repeats with the length of the wave, and becomes duller and quieter each time.
class PluckedString
{
public:
    // After `seconds`, a thousandth of the strength is left.
    PluckedString(double hertz, double seconds, std::mt19937& random)
        : keptShare(std::pow(0.001, 1 / (hertz * seconds)))
    {
        // When Next() averages two samples, it makes the wave half a sample longer.
        const double length = SampleRate / hertz - 0.5;
        line.resize(static_cast<size_t>(length));
        // The line only has whole samples. With `tuning`, Next() delays the wave by the missing part of a sample.
        const double missingPart = length - static_cast<double>(line.size());
        tuning = (1 - missingPart) / (1 + missingPart);

        // The string begins with noise. Smooth noise has fewer high pitches, so it sounds softer.
        double smooth = 0;
        for (double& sample : line)
        {
            smooth += 0.5 * (Noise(random) - smooth);
            sample = smooth;
        }
        Normalize(line);
    }

    double Next()
    {
        const double sample = line[place];
        const double dull = keptShare * 0.5 * (sample + before);
        before = sample;
        const double tuned = tuning * (dull - tunedBefore) + dullBefore; // delayed by a fraction of a sample
        dullBefore = dull;
        tunedBefore = tuned;
        line[place] = tuned;
        place = (place + 1) % line.size();
        return 2 * sample;
    }

private:
    std::vector<double> line;
    size_t place = 0;
    double keptShare; // share of the strength that is left after each repetition
    double tuning;
    double before = 0, dullBefore = 0, tunedBefore = 0;
};

class NotePlayer
{
public:
    NotePlayer(const SoundLayer& layer, double hertz, double seconds, uint32_t seed)
        : layer(layer), seconds(seconds), hertz(hertz), random(seed), loudness(LoudnessAt(0))
    {
        constexpr float ShortestDecay = 0.01f; // seconds; without any decay time, a string stops after one wave
        if (layer.wave == Wave::String)
            string.emplace(hertz, std::max(layer.decay, ShortestDecay), random);
    }

    bool IsOver() const
    {
        const double time = Time();
        // After twice the decay, nothing can be heard any more. Strings fade in another way.
        const bool hasFaded = layer.sustain == 0 && layer.wave != Wave::String && time > layer.attack + 2 * layer.decay;
        return hasFaded || time > seconds + layer.release;
    }

    double Next()
    {
        if (count % SamplesPerUpdate == 0)
            UpdateControls();
        ++count;
        loudness += loudnessStep;
        double sample = Oscillate();
        if (!layer.lowPass.empty())
            sample = lowPass.Low(sample);
        if (!layer.highPass.empty())
            sample = highPass.High(sample);
        if (layer.drive > 0)
            sample = std::tanh(sample * (1 + layer.drive)) / std::tanh(1 + layer.drive);
        return sample * loudness;
    }

private:
    double Time() const { return static_cast<double>(count) / SampleRate; }

    // Sets loudness, pitch and filters for the next SamplesPerUpdate samples.
    void UpdateControls()
    {
        const double nextUpdate = static_cast<double>(count + SamplesPerUpdate) / SampleRate;
        loudnessStep = (LoudnessAt(nextUpdate) - loudness) / SamplesPerUpdate;
        const double playedPart = Time() / seconds;
        double semitones = layer.vibrato * std::sin(Tau * VibratoHertz * Time());
        if (!layer.slide.empty())
            semitones += Sweep(layer.slide, playedPart);
        step = hertz * std::exp2(semitones / 12) / SampleRate;
        if (!layer.lowPass.empty())
            lowPass.SetHertz(SweepHertz(layer.lowPass, playedPart));
        if (!layer.highPass.empty())
            highPass.SetHertz(SweepHertz(layer.highPass, playedPart));
    }

    double LoudnessAt(double time) const
    {
        double result = 1;
        if (time < layer.attack)
            result = 0.5 - 0.5 * std::cos(std::numbers::pi * time / layer.attack);
        else if (layer.wave != Wave::String)
            result = layer.sustain + (1 - layer.sustain) * std::exp(-5 * (time - layer.attack) / layer.decay);
        if (time > seconds)
            result *= std::pow(std::max(0.0, 1 - (time - seconds) / layer.release), 2);
        return result;
    }

    double Oscillate()
    {
        phase += step;
        phase -= std::floor(phase);
        switch (layer.wave)
        {
        case Wave::Sine:
        {
            overtonePhase += step * layer.overtone;
            const double shake = layer.overtone > 0 ? layer.brightness * loudness * std::sin(Tau * overtonePhase) : 0;
            return std::sin(Tau * phase + shake);
        }
        case Wave::Triangle:
            return 1 - 4 * std::abs(std::fmod(phase + 0.25, 1) - 0.5);
        case Wave::Saw:
            return Saw(phase, step);
        case Wave::Square:
            return Saw(phase, step) - Saw(std::fmod(phase + 0.5, 1), step);
        case Wave::String:
            return string->Next();
        case Wave::Noise:
            return Noise(random);
        }
        return 0;
    }

    const SoundLayer& layer;
    const double seconds, hertz;
    std::mt19937 random;
    std::optional<PluckedString> string;
    Filter lowPass, highPass;
    size_t count = 0;
    double step = 0, overtonePhase = 0;
    double loudness, loudnessStep = 0;
    double phase = 0; // All voices of a note begin with the same phase. So they neither click nor cancel each other.
};

// Adds a note to the sound. The note begins at the sample `position`. In a loop, a note that lasts beyond the end
// continues at the beginning.
void Mix(NotePlayer& player, size_t position, double leftVolume, double rightVolume, bool loops, Stereo& sound)
{
    for (; !player.IsOver(); ++position)
    {
        if (position >= sound.left.size())
        {
            if (!loops)
                return;
            position -= sound.left.size();
        }
        const double sample = player.Next();
        sound.left[position] += static_cast<float>(leftVolume * sample);
        sound.right[position] += static_cast<float>(rightVolume * sample);
    }
}

void PlayLayer(const SoundLayer& layer, const SoundRecipe& recipe, const Melody& melody, uint32_t seed, Stereo& sound)
{
    const double volume = FactorOf(layer.volume) / std::sqrt(layer.voices); // All voices together reach layer.volume.
    for (const Note& note : melody.notes)
    {
        for (int voice = 0; voice < layer.voices; ++voice)
        {
            const double side = layer.voices == 1 ? 0 : 2.0 * voice / (layer.voices - 1) - 1; // from -1 to 1
            const double pan = std::clamp(layer.pan + Spread * side, -1.0, 1.0);
            const double leftVolume = volume * std::min(1.0, 1 - pan);
            const double rightVolume = volume * std::min(1.0, 1 + pan);
            const double hertz = note.hertz * std::exp2(Detune / 2 * side / 12);

            // Each voice gets another seed, because equal noise would not sound like several voices.
            NotePlayer player(layer, hertz, note.beats * recipe.beat, seed++);
            const long begin = std::lround((layer.start + note.start) * recipe.beat * SampleRate);
            Mix(player, static_cast<size_t>(begin), leftVolume, rightVolume, recipe.loops, sound);
        }
    }
}

// Removes the inaudible end of a sound. What is left fades out in the last hundredth of a second.
void CutSilence(Stereo& sound)
{
    constexpr size_t Fade = SampleRate / 100;
    const double quiet = Inaudible * FactorOf(PeakOf(sound));
    size_t end = sound.left.size();
    while (end > Fade && std::max(std::abs(sound.left[end - 1]), std::abs(sound.right[end - 1])) < quiet)
        --end;
    const size_t fade = std::min(Fade, end); // The whole sound may be shorter than Fade.
    for (std::vector<float>* samples : {&sound.left, &sound.right})
    {
        samples->resize(end);
        for (size_t i = 0; i < fade; ++i)
            (*samples)[end - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
    }
}

void SetLoudness(Stereo& sound, float loudness)
{
    const double change = loudness - LoudnessOf(sound);
    const double peak = PeakOf(sound) + change;
    if (peak > HighestPeak)
    {
        const double highestLoudness = loudness - peak + HighestPeak;
        throw Base::FormatException(Base::Format(
            "Expected a loudness of at most {0:F1}. The peaks of a louder sound would be cut off.", highestLoudness));
    }

    const auto factor = static_cast<float>(FactorOf(change));
    for (std::vector<float>* samples : {&sound.left, &sound.right})
    {
        for (float& sample : *samples)
            sample *= factor;
    }
}

// Returns the length of the sound without the echo of the room. There is one melody for each layer. In a loop, the last
// notes fade at the beginning, so they need no more time.
double SecondsOf(const SoundRecipe& recipe, const std::vector<Melody>& melodies)
{
    double seconds = 0;
    for (size_t i = 0; i < melodies.size(); ++i)
    {
        const SoundLayer& layer = recipe.layers[i];
        const double end = (layer.start + melodies[i].beats) * recipe.beat;
        seconds = std::max(seconds, recipe.loops ? end : end + layer.release);
    }
    return seconds;
}

}

Stereo PlayRecipe(const SoundRecipe& recipe)
{
    std::vector<Melody> melodies;
    for (const SoundLayer& layer : recipe.layers)
        melodies.push_back(ReadNotes(layer.notes, layer.times));
    double seconds = SecondsOf(recipe, melodies);
    if (seconds <= 0 || seconds > LongestSound)
        throw Base::FormatException(
            Base::Format("Expected layers that last between 0 and {0:F0} seconds.", LongestSound));
    if (recipe.room > 0 && !recipe.loops)
        seconds += recipe.roomSeconds; // The echo of a loop continues at the beginning.

    Stereo sound;
    sound.left.resize(static_cast<size_t>(std::lround(seconds * SampleRate)));
    sound.right = sound.left;
    for (size_t i = 0; i < melodies.size(); ++i)
        PlayLayer(recipe.layers[i], recipe, melodies[i], static_cast<uint32_t>(i * SeedsOfLayer), sound);

    if (recipe.room > 0)
        AddRoom(sound, recipe.room, recipe.roomSeconds, recipe.loops);
    if (!recipe.loops)
        CutSilence(sound);
    SetLoudness(sound, recipe.loudness);
    return sound;
}

}
