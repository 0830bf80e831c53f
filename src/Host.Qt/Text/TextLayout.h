#pragma once

#include "Host/Text/RichText.h"

#include <QtGui/QColor>
#include <QtGui/QFont>
#include <QtGui/QGlyphRun>

namespace Host
{

// What a line shows of one TextRun.
struct TextPiece
{
    QRectF area; // from the upper left corner of its line, as the places of the glyphs are
    QList<QGlyphRun> glyphs;
    QString sprite; // the full path of a picture that fills the area
    QColor color;   // not valid: that of the whole text
    std::string link;
    bool isUnderlined = false;
};

struct TextLine
{
    double top;
    double baseline; // below the top
    QSizeF size;
    std::vector<TextPiece> pieces;
};

// A text broken into lines. All measures are units of the stage before the text shrinks.
struct TextLayout
{
    static constexpr double Endless = 1e6;

    std::vector<TextLine> lines;
    QSizeF size;
    bool breaksWords = false;     // One was wider than a line.
    bool breaksCompounds = false; // One is parted behind its hyphen.
    bool lacksItsEnd = false;     // "…" stands there.
};

// Sprites are a little higher than the letters around them. `lineSpacing` 1 is what the font asks for.
TextLayout LayOut(const std::vector<TextRun>& runs, QFont font, double lineSpacing, double width = TextLayout::Endless);

// As much of a single line as has room, with "…" behind it.
TextLayout Shorten(const std::vector<TextRun>& runs, const QFont& font, double lineSpacing, double width);

// Keeps the number of lines, but fills a short last one where it can.
TextLayout Balance(TextLayout wrapped, const std::vector<TextRun>& runs, const QFont& font, double lineSpacing);

}
