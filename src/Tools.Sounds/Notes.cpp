#include "Tools.Sounds/Notes.h"

#include "Base/Errors.h"
#include "Base/Fraction.h"

#include <cmath>
#include <string>

namespace Sounds
{

namespace
{

[[noreturn]] void Fail(std::string_view word)
{
    throw Base::FormatException("Expected notes such as \"C4 F#4+A4:2 -:0.5 Bb4\", not \"" + std::string(word) + "\".");
}

// Removes the part before the separator from `text` and returns it. Without a separator, this is the whole text.
std::string_view TakePart(std::string_view& text, char separator)
{
    const size_t end = std::min(text.find(separator), text.size());
    const std::string_view part = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return part;
}

double ReadHertz(std::string_view name)
{
    constexpr int semitones[] = {9, 11, 0, 2, 4, 5, 7}; // the notes A to G in semitones above C
    const std::string_view whole = name;
    if (name.size() < 2 || name[0] < 'A' || name[0] > 'G')
        Fail(whole);

    int semitone = semitones[name[0] - 'A'];
    name.remove_prefix(1);
    if (name[0] == '#' || name[0] == 'b')
    {
        semitone += name[0] == '#' ? 1 : -1;
        name.remove_prefix(1);
    }
    if (name.size() != 1 || name[0] < '0' || name[0] > '9')
        Fail(whole);

    const int semitonesAboveA4 = semitone - 9 + 12 * (name[0] - '4');
    return 440 * std::exp2(semitonesAboveA4 / 12.0);
}

double ReadBeats(std::string_view text, std::string_view word)
{
    double beats = 1;
    if (!Base::TryReadFraction(text, beats) || !(beats > 0))
        Fail(word);
    return beats;
}

// Adds copies of the melody to its end, so that it is heard `times` times.
void Repeat(Melody& melody, int times)
{
    const std::vector<Note> notes = melody.notes;
    for (int repetition = 1; repetition < times; ++repetition)
    {
        for (Note note : notes)
        {
            note.start += repetition * melody.beats;
            melody.notes.push_back(note);
        }
    }
    melody.beats *= std::max(times, 1);
}

}

// For example, "C4 F#4+A4:2 -:0.5 Bb4" means C, a chord of two beats, half a beat of silence, and B flat.
Melody ReadNotes(std::string_view text, int times)
{
    const std::string_view whole = text;
    Melody melody;
    while (!text.empty())
    {
        const std::string_view word = TakePart(text, ' ');
        if (word.empty())
            continue;

        std::string_view beatsText = word;
        std::string_view chord = TakePart(beatsText, ':'); // Only the number of beats is left in `beatsText`.
        const double beats = beatsText.empty() ? 1 : ReadBeats(beatsText, word);
        while (chord != "-" && !chord.empty())
            melody.notes.push_back({
                .hertz = ReadHertz(TakePart(chord, '+')),
                .start = melody.beats,
                .beats = beats,
            });
        melody.beats += beats;
    }
    if (melody.notes.empty())
        Fail(whole);

    Repeat(melody, times);
    return melody;
}

}
