#include "Host.Qt/Text/TextLayout.h"

#include "Base/Errors.h"
#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Images/Pictures.h"
#include "Host.Qt/Text/WordBreaks.h"

#include <QtCore/QTextBoundaryFinder>
#include <QtGui/QFontMetricsF>
#include <QtGui/QTextLayout>

#include <algorithm>
#include <cmath>
#include <numeric>

namespace Host
{

namespace
{

constexpr double SpriteHeight = 1.2;    // relative to the text size
constexpr double MiddleOfLetters = 0.3; // above the baseline, relative to a sprite's height
// gap between a sprite and a letter, relative to the sprite's height; the letter's outline takes half of it
constexpr double SpriteMargin = 0.2;
constexpr double SmallMargin = 0.05; // the smaller gap beside a space, and before a full stop, comma or colon
constexpr double ShortLine = 0.6;    // the largest width of a short last line, relative to the longest line
constexpr QChar StandIn = u'.';      // Keeps the room for a sprite, and is not drawn.

// The place of a run in the whole text.
struct Span
{
    const TextRun& run;
    int start;
    int end = 0;
    QString sprite{};
    QSizeF spriteSize{};
    double marginBefore = 0;
};

QFont FontOf(const TextRun& run, QFont font)
{
    if (run.size > 0)
        font.setPixelSize(std::max(1, qRound(run.size)));
    if (run.isBold)
        font.setWeight(std::max(font.weight(), QFont::Bold));
    if (run.isItalic)
        font.setItalic(true);
    return font;
}

double MarginAfter(const QString& before) { return before.endsWith(' ') ? SmallMargin : SpriteMargin; }

double MarginBefore(const TextRun& next)
{
    const QString text = QString::fromStdString(next.text);
    const bool isClose = next.sprite.empty() && !text.isEmpty() &&
                         (text.front().isSpace() || QStringView(u".,:。、，：").contains(text.front()));
    return isClose ? SmallMargin : SpriteMargin;
}

// The text contains the letter StandIn in place of the sprite. Letter spacing makes this letter as wide as the sprite
// with its margins. The margins are relative to the sprite's height.
void MakeRoomForSprite(Span& span, QFont& font, double marginBefore, double marginAfter)
{
    const QString path = Bundle::Find(QString::fromStdString(span.run.sprite));
    span.spriteSize =
        PictureSize(path).scaled(TextLayout::Endless, font.pixelSize() * SpriteHeight, Qt::KeepAspectRatio);
    span.sprite = path;
    span.marginBefore = marginBefore * span.spriteSize.height();
    const double room = span.marginBefore + span.spriteSize.width() + marginAfter * span.spriteSize.height();
    font.setLetterSpacing(QFont::AbsoluteSpacing, room - QFontMetricsF(font).horizontalAdvance(StandIn));
}

// Prevents line breaks within words by invisible characters. These make the text longer, so the spans are moved.
QString JoinWords(const QString& text, std::vector<Span>& spans)
{
    const std::vector<qsizetype> places = FindPlacesInWords(text);
    const auto countPlacesBefore = [&](int index)
    { return static_cast<int>(std::ranges::lower_bound(places, index) - places.begin()); };
    for (Span& span : spans)
    {
        span.start += countPlacesBefore(span.start);
        span.end += countPlacesBefore(span.end);
    }
    return JoinAt(places, text);
}

QList<QTextLayout::FormatRange> FormatsOf(const std::vector<Span>& spans, const std::vector<QFont>& fonts)
{
    QList<QTextLayout::FormatRange> formats;
    for (size_t i = 0; i < spans.size(); ++i)
    {
        QTextCharFormat format;
        format.setFont(fonts[i]);
        formats.push_back({.start = spans[i].start, .length = spans[i].end - spans[i].start, .format = format});
    }
    return formats;
}

// Sets the text of the layout and its formats. Returns the place of each run.
std::vector<Span> SetText(QTextLayout& layout, const std::vector<TextRun>& runs)
{
    QString text;
    std::vector<QFont> fonts;
    std::vector<Span> spans;
    for (size_t i = 0; i < runs.size(); ++i)
    {
        const TextRun& run = runs[i];
        Span& span = spans.emplace_back(Span{run, static_cast<int>(text.size())});
        QFont font = FontOf(run, layout.font());
        if (!run.sprite.empty())
        {
            const bool isLast = i + 1 == runs.size();
            const double marginBefore = MarginAfter(text);
            const double marginAfter = isLast ? SpriteMargin : MarginBefore(runs[i + 1]);
            // A sprite without a picture is reported and left out.
            Base::Guard([&] { MakeRoomForSprite(span, font, marginBefore, marginAfter); });
        }
        text += span.sprite.isEmpty() ? QString::fromStdString(run.text) : QString(StandIn);
        span.end = static_cast<int>(text.size());
        fonts.push_back(font);
    }
    text = JoinWords(text, spans);
    layout.setText(text.replace('\n', QChar::LineSeparator));

    const bool isPlain = fonts.size() == 1 && fonts.front() == layout.font(); // The text needs no formats.
    if (!isPlain)
        layout.setFormats(FormatsOf(spans, fonts));
    return spans;
}

// Breaks the text into lines of at most this width. Returns the place of each run.
std::vector<Span> BreakIntoLines(QTextLayout& layout, const std::vector<TextRun>& runs, QFont font, double width)
{
    font.setHintingPreference(QFont::PreferNoHinting); // Hinting is for whole pixels, but lengths are units here.
    QTextOption option(Qt::AlignLeft | Qt::AlignAbsolute);
    option.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
    option.setUseDesignMetrics(true);
    layout.setFont(font);
    layout.setTextOption(option);
    layout.setCacheEnabled(true); // Otherwise, Qt would compute the glyphs again when they are read.

    std::vector<Span> spans = SetText(layout, runs);
    layout.beginLayout();
    for (QTextLine line = layout.createLine(); line.isValid(); line = layout.createLine())
        line.setLineWidth(width);
    layout.endLayout();
    return spans;
}

// Returns the area of the letters from `start` to `end`, or of the sprite that stands in their place.
QRectF AreaOf(const QTextLine& line, const Span& span, int start, int end)
{
    const QRectF letters =
        QRectF(QPointF(line.cursorToX(start), 0), QPointF(line.cursorToX(end), line.height())).normalized();
    if (span.sprite.isEmpty())
        return letters;

    // The middle of the sprite is at the middle of the letters.
    const double spriteHeight = span.spriteSize.height();
    const double top = line.ascent() - spriteHeight * (MiddleOfLetters + 0.5);
    return {{letters.left() + span.marginBefore, top}, span.spriteSize};
}

std::vector<TextPiece> PiecesOf(const QTextLine& line, const std::vector<Span>& spans)
{
    std::vector<TextPiece> pieces;
    for (const Span& span : spans)
    {
        const int start = std::max(span.start, line.textStart());
        const int end = std::min(span.end, line.textStart() + line.textLength());
        if (start >= end)
            continue;

        pieces.push_back({.area = AreaOf(line, span, start, end),
            .glyphs = span.sprite.isEmpty() ? line.glyphRuns(start, end - start) : QList<QGlyphRun>(),
            .sprite = span.sprite,
            .color = span.run.color.empty() ? QColor() : QColor(span.run.color.c_str()),
            .link = span.run.link,
            .isUnderlined = span.run.isUnderlined});
    }
    return pieces;
}

// Returns true if a line begins within a word, because the word was too wide for one line.
bool BreaksWords(const QTextLayout& layout)
{
    QTextBoundaryFinder words(QTextBoundaryFinder::Line, layout.text());
    for (int index = 1; index < layout.lineCount(); ++index)
    {
        words.setPosition(layout.lineAt(index).textStart());
        if (!words.isAtBoundary())
            return true;
    }
    return false;
}

// Returns true if a word is broken behind its hyphen.
bool BreaksCompounds(const QTextLayout& layout)
{
    for (int index = 1; index < layout.lineCount(); ++index)
    {
        if (layout.text().at(layout.lineAt(index).textStart() - 1) == '-')
            return true;
    }
    return false;
}

// Returns at most `length` characters from the start of the text, without spaces at the end. Some letters consist of
// several characters. Such a letter is never cut.
QString CutText(const QString& text, qsizetype length)
{
    QTextBoundaryFinder letters(QTextBoundaryFinder::Grapheme, text);
    letters.setPosition(length);
    qsizetype end = letters.isAtBoundary() ? length : letters.toPreviousBoundary();
    while (end > 0 && text[end - 1].isSpace())
        --end;
    return text.first(end);
}

// Returns the first `length` letters. If the text is longer, "…" replaces its end.
std::vector<TextRun> Beginning(const std::vector<TextRun>& runs, qsizetype length)
{
    std::vector<TextRun> beginning;
    for (const TextRun& run : runs)
    {
        const QString text = QString::fromStdString(run.text);
        beginning.push_back(run);
        if (text.size() > length)
        {
            beginning.back().text = CutText(text, length).toStdString() + "…";
            break;
        }
        length -= text.size();
    }
    return beginning;
}

}

TextLayout LayOut(const std::vector<TextRun>& runs, QFont font, double lineSpacing, double width)
{
    QTextLayout layout;
    const std::vector<Span> spans = BreakIntoLines(layout, runs, std::move(font), width);
    TextLayout result{
        .lines = {}, .size = {0, 0}, .breaksWords = BreaksWords(layout), .breaksCompounds = BreaksCompounds(layout)};
    double top = 0;
    for (int index = 0; index < layout.lineCount(); ++index)
    {
        const QTextLine line = layout.lineAt(index);
        const QSizeF size(line.naturalTextWidth(), std::ceil(line.height()));
        result.lines.push_back({.top = top, .baseline = line.ascent(), .size = size, .pieces = PiecesOf(line, spans)});
        result.size = {std::max(result.size.width(), std::ceil(size.width())), top + size.height()};
        top += std::round(size.height() * lineSpacing);
    }
    return result;
}

TextLayout Shorten(const std::vector<TextRun>& runs, const QFont& font, double lineSpacing, double width)
{
    const auto layOutBeginning = [&](qsizetype length) { return LayOut(Beginning(runs, length), font, lineSpacing); };
    qsizetype wholeLength = 0;
    for (const TextRun& run : runs)
        wholeLength += QString::fromStdString(run.text).size();

    // A binary search for the greatest length that fits.
    qsizetype fittingLength = 0;
    qsizetype tooLong = wholeLength;
    while (tooLong - fittingLength > 1)
    {
        const qsizetype length = std::midpoint(fittingLength, tooLong);
        if (layOutBeginning(length).size.width() <= width)
            fittingLength = length;
        else
            tooLong = length;
    }
    TextLayout shortened = layOutBeginning(fittingLength);
    shortened.lacksItsEnd = true;
    return shortened;
}

TextLayout Balance(TextLayout wrapped, const std::vector<TextRun>& runs, const QFont& font, double lineSpacing)
{
    const size_t count = wrapped.lines.size();
    const double width = wrapped.size.width();
    const bool hasShortLastLine = count >= 2 && wrapped.lines.back().size.width() <= width * ShortLine;
    if (!hasShortLastLine || wrapped.breaksWords)
        return wrapped;

    double totalWidth = 0;
    for (const TextLine& line : wrapped.lines)
        totalWidth += line.size.width();
    const double averageWidth = totalWidth / static_cast<double>(count);
    for (const double slack : {1.05, 1.15, 1.3}) // Words differ in length, so lines need some slack.
    {
        const double narrowerWidth = averageWidth * slack;
        if (narrowerWidth >= width)
            break;
        TextLayout balanced = LayOut(runs, font, lineSpacing, narrowerWidth);
        const bool breaksMore = balanced.breaksWords || (balanced.breaksCompounds && !wrapped.breaksCompounds);
        if (!breaksMore && balanced.size.height() <= wrapped.size.height())
            return balanced;
    }
    return wrapped;
}

}
