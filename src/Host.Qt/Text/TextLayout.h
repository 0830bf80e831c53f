#pragma once

#include "Host/Text/RichText.h"

#include <QtGui/QColor>
#include <QtGui/QFont>
#include <QtGui/QGlyphRun>

namespace Host
{

// The part of a TextRun that one line shows.
struct TextPiece
{
    QRectF area; // relative to the line's upper left corner, like the glyphs' positions
    QList<QGlyphRun> glyphs;
    QString sprite; // the full path of a picture that fills the area
    QColor color;   // if not valid, the colour of the whole text
    std::string link;
    bool isUnderlined = false;
};

struct TextLine
{
    double top;
    double baseline; // distance from `top`
    QSizeF size;
    std::vector<TextPiece> pieces;
};

// A text that is broken into lines. All lengths are in units of the stage, before the text shrinks.
struct TextLayout
{
    static constexpr double Endless = 1e6;

    std::vector<TextLine> lines;
    QSizeF size;
    bool breaksWords = false;     // A word was wider than a line.
    bool breaksCompounds = false; // A word is broken behind its hyphen.
    bool lacksItsEnd = false;     // The text ends with "…" instead.
};

// Sprites are a little higher than the letters around them. A `lineSpacing` of 1 is the font's own spacing.
TextLayout LayOut(const std::vector<TextRun>& runs, QFont font, double lineSpacing, double width = TextLayout::Endless);

// Returns as much of a single line as fits into the width, with "…" at the end.
TextLayout Shorten(const std::vector<TextRun>& runs, const QFont& font, double lineSpacing, double width);

// Fills a short last line with words from the lines above, if possible. The number of lines stays the same.
TextLayout Balance(TextLayout wrapped, const std::vector<TextRun>& runs, const QFont& font, double lineSpacing);

}
