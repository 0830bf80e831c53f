#include "Host.Qt/Text/GlyphGradient.h"

#include "Host.Qt/Text/TextComponent.h"

namespace Host
{

namespace
{

constexpr QLineF Ways[] = {{0, 0, 0, 1}, {0, 0, 1, 0}, {0, 0, 1, 1}, {1, 0, 0, 1}}; // the gradient's line, by direction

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
    const QColor own = overwriteGraphicColor ? Qt::white : letterColor;
    const QLineF& way = Ways[direction % std::size(Ways)]; // Templates can set any number.
    QLinearGradient colors(way.p1(), way.p2());
    colors.setStops({{0, Multiply(own, color1)}, {1, Multiply(own, color2)}});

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
