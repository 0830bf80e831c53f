#pragma once

#include "Base/Record.h"

namespace Sounds
{

enum class Wave
{
    Sine,
    Triangle,
    Saw,
    Square,
    String, // plucked, such as a harp; `sustain` has no effect
    Noise,
};
ENUM_TYPE(Wave)

// One instrument of a sound. If a member has two numbers, it changes from the first to the second one during a note.
struct SoundLayer
{
    // The notes, one after the other. "C4 F#4+A4:2 -:0.5 Bb4" means C, a chord of two beats, half a beat of silence,
    // and B flat.
    std::string notes = "A4";
    int32_t times = 1; // how often the notes are played
    float start = 0;   // beats before the first note
    Wave wave = Wave::Sine;
    float volume = 0; // decibels
    float pan = 0;    // -1 is left, 1 is right

    float attack = 0.003f; // seconds until a note is loud
    float decay = 0.3f;    // seconds until the note has fallen to `sustain`
    float sustain = 0;     // fraction of the full loudness, 0 to 1
    float release = 0.05f; // seconds from the end of the note's beats until silence

    std::vector<float> slide;    // semitones above the note
    float vibrato = 0;           // semitones
    float overtone = 0;          // Above 0, a sine is modulated at this multiple of its pitch and sounds like a bell.
    float brightness = 1;        // strength of the modulation by `overtone`
    int32_t voices = 1;          // Several voices differ slightly in pitch, and are spread from left to right.
    float drive = 0;             // Above 0, the sound is rougher.
    std::vector<float> lowPass;  // hertz; what lies above becomes quiet
    std::vector<float> highPass; // hertz; what lies below becomes quiet
    STRUCT_TYPE
};

// An author's description of how a sound is made. The build writes this sound into a file.
struct SoundRecipe : Base::Record
{
    float loudness = -20;  // LUFS, of its loudest 0.4 seconds
    float beat = 1;        // seconds
    bool loops = false;    // Notes that last beyond the last beat continue at the beginning.
    float room = 0;        // strength of the room's echo, 0 to 1
    float roomSeconds = 1; // how long the room's echo lasts
    std::vector<SoundLayer> layers;
    RECORD_TYPE
};

Base::Ref<SoundRecipe> ReadRecipe(std::string_view text); // Throws JsonException.

}
