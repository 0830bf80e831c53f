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
    String, // plucked, such as a harp
    Noise,
};
ENUM_TYPE(Wave)

// One instrument of a sound. Where two numbers may stand, the first becomes the second while a note lasts.
struct SoundLayer
{
    // One after the other: "C4 F#4+A4:2 -:0.5 Bb4" is C, a chord of two beats, half a beat of silence, and B flat.
    std::string notes = "A4";
    int32_t times = 1; // how often they are played
    float start = 0;   // beats before the first one
    Wave wave = Wave::Sine;
    float volume = 0; // decibels
    float pan = 0;    // -1 is left, 1 is right

    float attack = 0.003f; // seconds until a note is loud
    float decay = 0.3f;    // seconds until it has fallen to `sustain`
    float sustain = 0;     // a part of its loudness, 0 to 1
    float release = 0.05f; // seconds until it is silent when its beats are over

    std::vector<float> slide;    // semitones above the note
    float vibrato = 0;           // semitones
    float overtone = 0;          // Makes a sine a bell: the pitch that shakes it, as a multiple of its own.
    float brightness = 1;        // how much the overtone shakes it
    int32_t voices = 1;          // Several, slightly out of tune, sound wide.
    float drive = 0;             // Above 0 it is rougher.
    std::vector<float> lowPass;  // hertz; what lies above becomes quiet
    std::vector<float> highPass; // hertz; what lies below becomes quiet
    STRUCT_TYPE
};

// How a sound is made, in the words of its author. The build plays it into a file.
struct SoundRecipe : Base::Record
{
    float loudness = -20;  // LUFS, of its loudest 0.4 seconds
    float beat = 1;        // seconds
    bool loops = false;    // What sounds on after the last beat goes into the first ones.
    float room = 0;        // how much of a room is heard, 0 to 1
    float roomSeconds = 1; // how long the room sounds on
    std::vector<SoundLayer> layers;
    RECORD_TYPE
};

Base::Ref<SoundRecipe> ReadRecipe(std::string_view text); // Throws JsonException.

}
