#pragma once

#include <string_view>
#include <vector>

namespace Sounds
{

struct Note
{
    double hertz;
    double start; // beats
    double beats;
};

struct Melody
{
    std::vector<Note> notes;
    double beats = 0; // length with the silence at the end
};

// Reads notes such as "C4 F#4+A4:2 -:0.5 Bb4". Throws FormatException.
Melody ReadNotes(std::string_view text, int times = 1);

}
