#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Host
{

struct TextSettings;

// A picture, or a piece of text with uniform formatting.
struct TextRun
{
    std::string text;
    std::string color;  // "#rrggbb", "#aarrggbb" or a name; empty: the colour of the whole text
    std::string link;   // the id that a tap on the text reports
    std::string sprite; // if set, the path of a picture that is shown instead of text
    float size = 0;     // in units; 0: the size of the whole text
    bool isBold = false;
    bool isItalic = false;
    bool isUnderlined = false;

    bool HasSameLook(const TextRun& other) const;
};

// Understands <b> <i> <u> <color=#RRGGBB[AA]|name> <size=N|N%> <link=id> <sprite name=code> <style=name> <br>, with
// or without quotes. Anything else between angle brackets is text: "Tom <3". Tags may overlap or stay open.
std::vector<TextRun> ParseRichText(std::string_view text, float baseSize, const TextSettings& settings);

// Returns a text whose tags have no effect: a label shows "<b>" as these three characters. For texts of other players,
// use ForeignText.h.
std::string EscapeRichText(std::string_view text);

}
