#include "Base/Errors.h"
#include "Tools.Sounds/Notes.h"
#include "Tools.Sounds/SoundFile.h"
#include "Tools.Sounds/SoundRecipe.h"
#include "Tools.Sounds/Synthesizer.h"

#include <gtest/gtest.h>

#include <cmath>

namespace Sounds
{

TEST(Notes, FollowEachOther)
{
    const Melody melody = ReadNotes("C4 A4+A5:2  -:0.5 Bb3 F#4:0.25");
    const Note expected[] = {{261.626, 0, 1}, {440, 1, 2}, {880, 1, 2}, {233.082, 3.5, 1}, {369.994, 4.5, 0.25}};
    ASSERT_EQ(melody.notes.size(), std::size(expected));
    for (size_t i = 0; i < std::size(expected); ++i)
    {
        EXPECT_NEAR(melody.notes[i].hertz, expected[i].hertz, 0.001) << i;
        EXPECT_EQ(melody.notes[i].start, expected[i].start) << i;
        EXPECT_EQ(melody.notes[i].beats, expected[i].beats) << i;
    }
    EXPECT_EQ(melody.beats, 4.75);

    const Melody twice = ReadNotes("C4 -", 2);
    EXPECT_EQ(twice.notes.back().start, 2);
    EXPECT_EQ(twice.beats, 4);

    for (const char* wrong : {"", "-", "C", "H4", "C44", "c4", "C4:0", "C4:x"})
        EXPECT_THROW(ReadNotes(wrong), Base::FormatException) << wrong;
}

// Returns how similar a sound is to itself when it is shifted by `later` samples.
double Agreement(const std::vector<float>& samples, size_t later)
{
    double sum = 0;
    for (size_t i = 4000; i < 12000; ++i)
        sum -= std::pow(samples[i] - samples[i + later], 2);
    return sum;
}

TEST(Synthesizer, PlaysEveryWaveInTune)
{
    constexpr size_t Later = 50 * SampleRate / 440;
    for (const Wave wave : {Wave::Sine, Wave::Triangle, Wave::Saw, Wave::Square, Wave::String})
    {
        SoundRecipe recipe;
        recipe.layers = {{.notes = "A4", .wave = wave, .decay = 5, .sustain = 1}};
        const std::vector<float> samples = PlayRecipe(recipe).left;
        size_t best = Later - 60;
        for (size_t later = best; later < Later + 60; ++later)
            best = Agreement(samples, later) > Agreement(samples, best) ? later : best;
        EXPECT_NEAR(static_cast<double>(best), static_cast<double>(Later), 6) << "wave " << static_cast<int>(wave);
    }
}

TEST(Synthesizer, ALoopGoesOnWhereItEnds)
{
    SoundRecipe recipe;
    recipe.loops = true;
    recipe.beat = 0.25;
    recipe.room = 0.5;
    recipe.layers = {{.notes = "A2 E3 A3 C4", .wave = Wave::String, .release = 0.7f},
        {.notes = "A3:3 A3", .wave = Wave::Saw, .sustain = 1, .release = 0.4f, .lowPass = {800}}};
    const Stereo sound = PlayRecipe(recipe);
    EXPECT_EQ(sound.left.size(), SampleRate);

    float largest = 0;
    for (size_t i = 1; i < sound.left.size(); ++i)
        largest = std::max(largest, std::abs(sound.left[i] - sound.left[i - 1]));
    EXPECT_LE(std::abs(sound.left.front() - sound.left.back()), largest / 2);
}

TEST(Synthesizer, SoundsAreAsLoudAsTheirRecipeSaysAndNeverCutOff)
{
    Stereo sine{std::vector<float>(SampleRate), {}};
    for (size_t i = 0; i < sine.left.size(); ++i)
        sine.left[i] = 0.1f * std::sin(static_cast<float>(i) * 6.2831853f * 997 / SampleRate);
    sine.right = sine.left;
    EXPECT_NEAR(LoudnessOf(sine), -20, 0.1);

    SoundRecipe recipe;
    recipe.loudness = -30;
    recipe.layers = {{}};
    EXPECT_NEAR(LoudnessOf(PlayRecipe(recipe)), -30, 0.1);
    recipe.loudness = 3;
    EXPECT_THROW(PlayRecipe(recipe), Base::FormatException);
}

TEST(Synthesizer, ATickMayBeShorterThanTheUsualFade)
{
    SoundRecipe recipe;
    recipe.loudness = -40;
    recipe.beat = 0.005f;
    recipe.layers = {{.release = 0}};
    EXPECT_EQ(PlayRecipe(recipe).left.size(), SampleRate / 200);
}

TEST(SoundFile, ARecipeAlwaysGivesTheSameFile)
{
    SoundRecipe recipe;
    recipe.layers = {{.notes = "A4 C5", .wave = Wave::Noise}};
    for (const bool loops : {false, true})
        EXPECT_EQ(WriteSound(PlayRecipe(recipe), loops), WriteSound(PlayRecipe(recipe), loops)) << loops;
}

TEST(Loudness, WhatNobodyWouldHearIsRefused)
{
    constexpr float Silence = -100;
    const std::tuple<const char*, float, const char*, bool, const char*> cases[] = {
        {"A4:4", Silence, "", true, "a steady loop"},
        {"A4 -:3", Silence, "", false, "silence ends no sound"},
        {"A4:2 -:2", Silence, "without a gap: the second that begins after 2.", true, "a loop that falls silent"},
        {"A4:2 -:2", -18, "", true, "music that holds its breath"},
        {"A1:4", Silence, "above 500 hertz", false, "a hum that a small speaker cannot give"},
    };
    for (const auto& [notes, background, expected, loops, name] : cases)
    {
        SoundRecipe recipe;
        recipe.loops = loops;
        recipe.layers = {{.notes = notes, .sustain = 1}, {.notes = "A4:4", .volume = background, .sustain = 1}};
        std::string refusal;
        try
        {
            CheckHeard(PlayRecipe(recipe), loops);
        }
        catch (const Base::FormatException& error)
        {
            refusal = error.Message();
        }
        EXPECT_EQ(refusal.empty(), std::string(expected).empty()) << name << ": " << refusal;
        EXPECT_NE(refusal.find(expected), std::string::npos) << name << ": " << refusal;
    }
}

TEST(Loudness, ASeamShowsWhereALoopWouldClick)
{
    Stereo sound{std::vector<float>(SampleRate), {}};
    for (size_t i = 0; i < sound.left.size(); ++i)
        sound.left[i] = std::sin(static_cast<float>(i) * 6.2831853f * 100 / SampleRate);
    sound.right = sound.left;
    EXPECT_LE(SeamOf(sound), 0.1);
    sound.left.resize(sound.left.size() - 100);
    sound.right = sound.left;
    EXPECT_GT(SeamOf(sound), 20);
}

}
