#pragma once

#include <QtGui/QColor>
#include <QtGui/QImage>

#include <functional>
#include <memory>
#include <mutex>

namespace Host
{

class GlyphGradient;
struct TextLine;

// How letters are painted. Measures are units of the line.
struct Ink
{
    QColor color;
    QColor colorEnd;     // When it is valid, the colour goes over into this one at the foot of the letters.
    QColor outlineColor; // not valid: no outline
    double outlineWidth;
    double shadowDepth;                 // The outline is this much thicker below.
    const GlyphGradient* glyphGradient; // Null: none.
};

// Painted on another thread, unless it is needed before one has begun.
class PendingImage
{
public:
    explicit PendingImage(std::function<QImage()> paint) : paint(std::move(paint)) {}

    const QImage& Get();

private:
    std::once_flag isPainted;
    std::function<QImage()> paint;
    QImage image;
};

struct LinePicture
{
    std::shared_ptr<PendingImage> image; // Null: nothing is seen.
    QRectF area;                         // that it covers, from the upper left corner of the line
};

// Each letter is rendered once for a size and an outline. A line is put together from these.
LinePicture PaintLine(const TextLine& line, const Ink& ink, double pixelsPerUnit);

}
