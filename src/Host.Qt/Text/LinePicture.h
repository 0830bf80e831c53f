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

// How letters are painted. Lengths have the same unit as in TextLine.
struct Ink
{
    QColor color;
    QColor colorEnd;     // if valid, the colour changes to this one towards the foot of the letters
    QColor outlineColor; // not valid: no outline
    double outlineWidth;
    double shadowDepth;                 // how much thicker the outline is below the letters
    const GlyphGradient* glyphGradient; // null for no gradient
};

// An image that is painted on another thread. If the image is needed before the painting has begun, the calling thread
// paints it.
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
    std::shared_ptr<PendingImage> image; // null if nothing is visible
    QRectF area;                         // the area of the image, relative to the line's upper left corner
};

// Puts the picture of a line together from rendered letters. These letters are cached for each size and outline.
LinePicture PaintLine(const TextLine& line, const Ink& ink, double pixelsPerUnit);

}
