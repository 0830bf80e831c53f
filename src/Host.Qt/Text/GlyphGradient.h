#pragma once

#include <QtGui/QBrush>
#include <QtQml/qqmlregistration.h>

namespace Host
{

// Multiplies each letter of its parent text by a gradient of two colours:
//   TextComponent { GlyphGradient { direction: GlyphGradient.Horizontal; color2: "gold" } }
class GlyphGradient : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Direction direction MEMBER direction NOTIFY changed)
    Q_PROPERTY(QColor color1 MEMBER color1 NOTIFY changed) // at the top, or at the left
    Q_PROPERTY(QColor color2 MEMBER color2 NOTIFY changed)
    Q_PROPERTY(bool overwriteGraphicColor MEMBER overwriteGraphicColor NOTIFY changed) // ignores the letters' colour

public:
    enum Direction
    {
        Vertical,
        Horizontal,
        DiagonalLeftToRight,
        DiagonalRightToLeft,
    };
    Q_ENUM(Direction)

    explicit GlyphGradient(QObject* parent = nullptr);

    QBrush BrushFor(const QRectF& letter, QColor letterColor) const;

Q_SIGNALS:
    void changed();

private:
    void RepaintText();

    Direction direction = Vertical;
    QColor color1 = Qt::white;
    QColor color2 = Qt::black;
    bool overwriteGraphicColor = false;
};

}
