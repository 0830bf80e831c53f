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
    const Note expected[] = {
        {.hertz = 261.626, .start = 0, .beats = 1},      // C4
        {.hertz = 440, .start = 1, .beats = 2},          // A4
        {.hertz = 880, .start = 1, .beats = 2},          // A5, at the same time
        {.hertz = 233.082, .start = 3.5, .beats = 1},    // Bb3, after half a beat of silence
        {.hertz = 369.994, .start = 4.5, .beats = 0.25}, // F#4
    };
    ASSERT_EQ(melody.notes.size(), std::size(expected));
    for (size_t i = 0; i < std::size(expected); ++i)
    {
        EXPECT_NEAR(melody.notes[i].hertz, expected[i].hertz, 0.001) << i;
        EXPECT_EQ(melody.notes[i].start, expected[i].start) << i;
        EXPECT_EQ(melody.notes[i].beats, expected[i].beats) << i;
    }
    EXPECT_EQ(melody.beats, 4.75);
}

TEST(Notes, AreRepeatedWithTheirSilence)
{
    const Melody melody = ReadNotes("C4 -", /*times=*/2); // a beat with a note and a beat of silence
    ASSERT_EQ(melody.notes.size(), 2u);
    EXPECT_EQ(melody.notes[1].start, 2);
    EXPECT_EQ(melody.beats, 4);
}

TEST(Notes, MustBeValid)
{
    for (const char* wrong : {"", "-", "C", "H4", "C44", "c4", "C4:0", "C4:x"})
        EXPECT_THROW(ReadNotes(wrong), Base::FormatException) << wrong;
}

// Returns one second of this pitch.
Stereo Sine(float hertz, float volume)
{
    std::vector<float> samples(SampleRate);
    for (size_t i = 0; i < samples.size(); ++i)
        samples[i] = volume * std::sin(static_cast<float>(i) * 6.2831853f * hertz / SampleRate);
    return {.left = samples, .right = samples};
}

// Returns how similar a sound is to itself when it is shifted by this number of samples.
double Agreement(const std::vector<float>& samples, size_t shift)
{
    double sum = 0;
    for (size_t i = 4000; i < 12000; ++i)
        sum -= std::pow(samples[i] - samples[i + shift], 2);
    return sum;
}

// Returns the shift in this range at which the sound is most similar to itself.
size_t BestShift(const std::vector<float>& samples, size_t from, size_t to)
{
    size_t best = from;
    for (size_t shift = from; shift < to; ++shift)
        if (Agreement(samples, shift) > Agreement(samples, best))
            best = shift;
    return best;
}

TEST(Synthesizer, PlaysEveryWaveInTune)
{
    // The note A4 has 440 waves a second. After 50 waves, the sound must be the same again.
    constexpr size_t FiftyWaves = 50 * SampleRate / 440;
    constexpr size_t HalfAWave = SampleRate / 440 / 2;
    constexpr double Tolerance = 6; // samples: about a thousandth of the fifty waves
    for (const Wave wave : {Wave::Sine, Wave::Triangle, Wave::Saw, Wave::Square, Wave::String})
    {
        SoundRecipe recipe;
        recipe.layers = {{.notes = "A4", .wave = wave, .decay = 5, .sustain = 1}};
        const std::vector<float> samples = PlayRecipe(recipe).left;
        const auto shift = static_cast<double>(BestShift(samples, FiftyWaves - HalfAWave, FiftyWaves + HalfAWave));
        EXPECT_NEAR(shift, FiftyWaves, Tolerance) << "wave " << static_cast<int>(wave);
    }
}

// The notes and the echo last longer than the loop. Their rest must continue at the beginning of the loop.
TEST(Synthesizer, LoopContinuesWithoutAJump)
{
    SoundRecipe recipe;
    recipe.loops = true;
    recipe.beat = 0.25;
    recipe.room = 0.5; // gives an echo
    recipe.layers = {{.notes = "A2 E3 A3 C4", .wave = Wave::String, .release = 0.7f},
        {.notes = "A3:3 A3", .wave = Wave::Saw, .sustain = 1, .release = 0.4f, .lowPass = {800}}};
    const Stereo sound = PlayRecipe(recipe);
    EXPECT_EQ(sound.left.size(), SampleRate) << "Four beats last one second.";

    float largestJump = 0;
    for (size_t i = 1; i < sound.left.size(); ++i)
        largestJump = std::max(largestJump, std::abs(sound.left[i] - sound.left[i - 1]));
    // Without the rest of the notes, this jump would be more than half as large as the largest jump. Without the rest
    // of the echo, this jump would be about a tenth of the largest jump.
    EXPECT_LE(std::abs(sound.left.front() - sound.left.back()), largestJump / 20)
        << "The sound must continue from its end to its beginning without a jump.";
}

TEST(Synthesizer, SoundHasTheLoudnessOfItsRecipe)
{
    SoundRecipe recipe;
    recipe.loudness = -30;
    recipe.layers = {{}};
    EXPECT_NEAR(LoudnessOf(PlayRecipe(recipe)), -30, 0.1);
}

// The peaks of such a sound would be cut off.
TEST(Synthesizer, RecipeThatIsTooLoudIsRefused)
{
    SoundRecipe recipe;
    recipe.layers = {{}};
    EXPECT_NO_THROW(PlayRecipe(recipe));
    recipe.loudness = 3;
    EXPECT_THROW(PlayRecipe(recipe), Base::FormatException);
}

// The last hundredth of a second usually fades out.
TEST(Synthesizer, SoundMayBeShorterThanTheFade)
{
    SoundRecipe recipe;
    recipe.loudness = -40; // The loudness is measured over 0.4 seconds, so a short sound cannot reach the usual value.
    recipe.beat = 0.005f;
    recipe.layers = {{.release = 0}};
    EXPECT_EQ(PlayRecipe(recipe).left.size(), SampleRate * 5 / 1000);
}

TEST(SoundFile, SameRecipeGivesTheSameFile)
{
    SoundRecipe recipe;
    recipe.layers = {{.notes = "A4 C5", .wave = Wave::Noise}};
    for (const bool loops : {false, true})
        EXPECT_EQ(WriteSound(PlayRecipe(recipe), loops), WriteSound(PlayRecipe(recipe), loops)) << "loops: " << loops;
}

// By definition, a sine of 997 hertz at full volume in both channels has 0 LUFS. A tenth of the volume is 20 decibels
// less.
TEST(Loudness, FollowsTheStandard) { EXPECT_NEAR(LoudnessOf(Sine(/*hertz=*/997, /*volume=*/0.1f)), -20, 0.1); }

// Returns an empty text if the sound is accepted.
std::string ReasonForRefusal(const Stereo& sound, bool loops)
{
    try
    {
        CheckHeard(sound, loops);
        return "";
    }
    catch (const Base::FormatException& error)
    {
        return error.Message();
    }
}

TEST(Loudness, InaudibleSoundsAreRefused)
{
    constexpr float Silence = -100;
    const struct
    {
        const char* name;
        const char* notes;
        float background; // the volume of a second layer, in decibels
        bool loops;
        const char* reason; // a part of the expected message; empty if the sound is accepted
    } cases[] = {
        {"a steady loop", "A4:4", Silence, true, ""},
        {"a sound that ends with silence", "A4 -:3", Silence, false, ""},
        {"a loop that falls silent", "A4:2 -:2", Silence, true, "without a gap: the second that begins after 2."},
        {"a loop with a quiet pause", "A4:2 -:2", -18, true, ""},
        {"a hum that is too low for a phone", "A1:4", Silence, false, "above 500 hertz"},
    };
    for (const auto& [name, notes, background, loops, reason] : cases)
    {
        SoundRecipe recipe;
        recipe.loops = loops;
        recipe.layers = {{.notes = notes, .sustain = 1}, {.notes = "A4:4", .volume = background, .sustain = 1}};
        const std::string refusal = ReasonForRefusal(PlayRecipe(recipe), loops);
        EXPECT_EQ(refusal.empty(), std::string(reason).empty()) << name << ": " << refusal;
        EXPECT_NE(refusal.find(reason), std::string::npos) << name << ": " << refusal;
    }
}

// The seam is the jump from the end of a loop to its beginning. Above 0 decibels, it is heard as a click.
TEST(Loudness, SeamShowsWhetherALoopClicks)
{
    Stereo sound = Sine(/*hertz=*/100, /*volume=*/1);
    EXPECT_LE(SeamOf(sound), 0.1) << "The sound ends with a whole wave.";
    sound.left.resize(sound.left.size() - 100);
    sound.right = sound.left;
    EXPECT_GT(SeamOf(sound), 20) << "The last wave is cut off.";
}

}
