#include "Host.Qt/Text/GlyphGradient.h"

#include "Host.Qt/Text/TextComponent.h"

namespace Host
{

namespace
{

// The line along which the colour changes, by direction. The corners of the letter are (0, 0) and (1, 1).
constexpr QLineF GradientLines[] = {{0, 0, 0, 1}, {0, 0, 1, 0}, {0, 0, 1, 1}, {1, 0, 0, 1}};

QColor Multiply(QColor a, QColor b)
{
    return QColor::fromRgbF(
        a.redF() * b.redF(), a.greenF() * b.greenF(), a.blueF() * b.blueF(), a.alphaF() * b.alphaF());
}

}

GlyphGradient::GlyphGradient(QObject* parent) : QObject(parent)
{
    connect(this, &GlyphGradient::changed, this, &GlyphGradient::RepaintText);
}

QBrush GlyphGradient::BrushFor(const QRectF& letter, QColor letterColor) const
{
    const QColor baseColor = overwriteGraphicColor ? Qt::white : letterColor;
    const size_t index = direction % std::size(GradientLines); // A template can set any number as the direction.
    const QLineF& line = GradientLines[index];
    QLinearGradient colors(line.p1(), line.p2());
    colors.setStops({{0, Multiply(baseColor, color1)}, {1, Multiply(baseColor, color2)}});

    // The line lies in a square of size 1. The transform stretches this square over the letter.
    QBrush brush(colors);
    brush.setTransform(QTransform::fromTranslate(letter.x(), letter.y()).scale(letter.width(), letter.height()));
    return brush;
}

void GlyphGradient::RepaintText()
{
    if (auto* text = qobject_cast<TextComponent*>(parent()))
        Q_EMIT text->lookChanged();
}

}
