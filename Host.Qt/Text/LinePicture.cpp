#include "Host.Qt/Text/LinePicture.h"

#include "Base/Errors.h"
#include "Host.Qt/Images/Pictures.h"
#include "Host.Qt/Text/GlyphGradient.h"
#include "Host.Qt/Text/TextLayout.h"

#include <QtCore/QCache>
#include <QtCore/QDataStream>
#include <QtGui/QPainter>
#include <QtGui/QPainterPath>
#include <QtGui/QRawFont>

#include <cmath>

namespace Host
{

namespace
{

// The shapes of a letter, without colours.
struct Glyph
{
    QImage face;
    QImage outline; // with the face
    QPoint corner;  // of both, from the letter's place on the baseline
};

struct GlyphKey
{
    size_t font;
    quint32 index;
    int halfPixels;        // the size of the font,
    int outlineHalfPixels; // and of the outline

    friend bool operator==(const GlyphKey&, const GlyphKey&) = default;
    friend size_t qHash(const GlyphKey& key, size_t seed)
    {
        return qHashMulti(seed, key.font, key.index, key.halfPixels, key.outlineHalfPixels);
    }
};

QImage Transparent(QSize size)
{
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    return image;
}

Glyph RenderGlyph(const QRawFont& font, const GlyphKey& key)
{
    const double scale = key.halfPixels / 2.0 / font.pixelSize();
    const double outline = key.outlineHalfPixels / 2.0;
    QPainterPath path = QTransform::fromScale(scale, scale).map(font.pathForGlyph(key.index));
    if (path.isEmpty())
        return {};

    path.setFillRule(Qt::WindingFill);
    const QRect area = path.controlPointRect().adjusted(-outline, -outline, outline, outline).toAlignedRect();
    const auto paint = [&](QImage image, const auto& draw)
    {
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.translate(-area.topLeft());
        draw(painter);
        return image;
    };
    Glyph glyph{.face = {}, .outline = {}, .corner = area.topLeft()};
    glyph.face = paint(Transparent(area.size()), [&](QPainter& painter) { painter.fillPath(path, Qt::black); });
    const QPen pen(Qt::black, 2 * outline, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin);
    if (outline > 0)
        glyph.outline = paint(glyph.face, [&](QPainter& painter) { painter.strokePath(path, pen); });
    return glyph;
}

Glyph GlyphOf(const QRawFont& font, const GlyphKey& key)
{
    constexpr qsizetype LargestSize = 16 << 20; // bytes
    static QCache<GlyphKey, Glyph> known(LargestSize);
    if (const Glyph* glyph = known.object(key))
        return *glyph;

    const Glyph glyph = RenderGlyph(font, key);
    known.insert(key, new Glyph(glyph), sizeof(Glyph) + glyph.face.sizeInBytes() + glyph.outline.sizeInBytes());
    return glyph;
}

size_t IdOf(const QRawFont& font)
{
    return qHashMulti(0, font.familyName(), font.styleName(), font.style(), font.weight());
}

// With their corners in pixels of the line.
std::vector<Glyph> GlyphsOf(const TextPiece& piece, double outlineWidth, double pixelsPerUnit)
{
    std::vector<Glyph> glyphs;
    for (const QGlyphRun& run : piece.glyphs)
    {
        const QRawFont font = run.rawFont();
        GlyphKey key{
            IdOf(font), 0, qRound(2 * font.pixelSize() * pixelsPerUnit), qRound(2 * outlineWidth * pixelsPerUnit)};
        const QList<quint32> indexes = run.glyphIndexes();
        const QList<QPointF> places = run.positions();
        for (qsizetype i = 0; i < indexes.size(); ++i)
        {
            key.index = indexes[i];
            Glyph glyph = GlyphOf(font, key);
            glyph.corner += (places[i] * pixelsPerUnit).toPoint();
            if (!glyph.face.isNull())
                glyphs.push_back(std::move(glyph));
        }
    }
    return glyphs;
}

// All that the picture of a line depends on.
QByteArray LookOf(const TextLine& line, const Ink& ink, double pixelsPerUnit)
{
    QByteArray look;
    QDataStream out(&look, QIODevice::WriteOnly);
    out << pixelsPerUnit << ink.color << ink.colorEnd << ink.outlineColor << ink.outlineWidth << ink.shadowDepth
        << line.baseline << line.size;
    for (const TextPiece& piece : line.pieces)
    {
        out << piece.area << piece.sprite << piece.color << piece.isUnderlined;
        for (const QGlyphRun& run : piece.glyphs)
            out << quint64(IdOf(run.rawFont())) << run.rawFont().pixelSize() << run.glyphIndexes() << run.positions();
    }
    return look;
}

// One line in pixels.
class LinePainter
{
public:
    LinePainter(const TextLine& line, const Ink& ink, double pixelsPerUnit) : line(line), ink(ink), scale(pixelsPerUnit)
    {
        const bool isOutlined = ink.outlineColor.isValid();
        depth = isOutlined ? qRound(ink.shadowDepth * scale) : 0;
        for (const TextPiece& piece : line.pieces)
        {
            for (const Glyph& glyph : glyphs.emplace_back(GlyphsOf(piece, isOutlined ? ink.outlineWidth : 0, scale)))
                area |= QRect(glyph.corner, glyph.face.size() + QSize(0, depth));
            if (!piece.sprite.isEmpty() || piece.isUnderlined)
                area |= InPixels(piece.area);
        }
        if (!area.isEmpty())
            area.adjust(-1, -1, 1, 1); // A turned text has smooth edges.
    }

    LinePicture Paint() const
    {
        if (area.isEmpty())
            return {};

        QImage image = Layer(ink.outlineColor, [this](QPainter& painter) { DrawOutlines(painter); });
        QPainter painter(&image);
        for (size_t index = 0; index < glyphs.size(); ++index)
        {
            const TextPiece& piece = line.pieces[index];
            const QRect place = InPixels(piece.area).translated(-area.topLeft());
            if (piece.sprite.isEmpty() && ink.glyphGradient)
                DrawGradedFaces(painter, index);
            else if (piece.sprite.isEmpty())
                painter.drawImage(0, 0, Layer(BrushOf(piece), [&](QPainter& layer) { DrawFaces(layer, index); }));
            else if (!place.isEmpty())
                Base::Guard([&] { painter.drawImage(place, LoadPicture({piece.sprite, place.size()})); });
        }
        painter.end();
        return {image, {QPointF(area.topLeft()) / scale, QSizeF(area.size()) / scale}};
    }

private:
    QRect InPixels(const QRectF& units) const
    {
        return {(units.topLeft() * scale).toPoint(), (units.size() * scale).toSize()};
    }

    // The shapes that `draw` makes, filled with the brush.
    QImage Layer(const QBrush& brush, const std::function<void(QPainter&)>& draw) const
    {
        QImage image = Transparent(area.size());
        QPainter painter(&image);
        painter.translate(-area.topLeft());
        draw(painter);
        painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
        painter.fillRect(area, brush);
        return image;
    }

    QBrush BrushOf(const TextPiece& piece) const
    {
        if (piece.color.isValid() || !ink.colorEnd.isValid())
            return piece.color.isValid() ? piece.color : ink.color;

        QLinearGradient colors(0, line.baseline * scale / 2, 0, line.baseline * scale);
        colors.setStops({{0, ink.color}, {1, ink.colorEnd}});
        return colors;
    }

    void DrawOutlines(QPainter& painter) const
    {
        for (const std::vector<Glyph>& ofPiece : glyphs)
        {
            for (const Glyph& glyph : ofPiece)
            {
                painter.drawImage(glyph.corner, glyph.outline);
                if (depth > 0)
                    painter.drawImage(glyph.corner + QPoint(0, depth), glyph.outline);
            }
        }
    }

    void DrawFaces(QPainter& painter, size_t index) const
    {
        for (const Glyph& glyph : glyphs[index])
            painter.drawImage(glyph.corner, glyph.face);
        DrawUnderline(painter, line.pieces[index], Qt::black);
    }

    void DrawGradedFaces(QPainter& painter, size_t index) const
    {
        const TextPiece& piece = line.pieces[index];
        const QColor own = piece.color.isValid() ? piece.color : ink.color;
        const double rim = ink.outlineColor.isValid() ? ink.outlineWidth * scale : 0;
        painter.translate(-area.topLeft());
        for (const Glyph& glyph : glyphs[index])
        {
            QImage face = glyph.face;
            QPainter tint(&face);
            tint.setCompositionMode(QPainter::CompositionMode_SourceIn);
            tint.fillRect(
                face.rect(), ink.glyphGradient->BrushFor(QRectF(face.rect()).adjusted(rim, rim, -rim, -rim), own));
            tint.end();
            painter.drawImage(glyph.corner, face);
        }
        DrawUnderline(painter, piece, own);
        painter.resetTransform();
    }

    void DrawUnderline(QPainter& painter, const TextPiece& piece, QColor color) const
    {
        const double thickness = line.size.height() / 18;
        if (piece.isUnderlined)
            painter.fillRect(
                InPixels({piece.area.left(), line.baseline + 1.5 * thickness, piece.area.width(), thickness}), color);
    }

    const TextLine& line;
    const Ink& ink;
    const double scale;
    int depth;
    std::vector<std::vector<Glyph>> glyphs; // of each piece
    QRect area;                             // around all that is seen
};

}

LinePicture PaintLine(const TextLine& line, const Ink& ink, double pixelsPerUnit)
{
    constexpr qsizetype LargestSize = 16 << 20; // bytes
    static QCache<QByteArray, LinePicture> known(LargestSize);
    const QByteArray look = LookOf(line, ink, pixelsPerUnit);
    if (const LinePicture* picture = known.object(look))
        return *picture;

    const LinePicture picture = LinePainter(line, ink, pixelsPerUnit).Paint();
    known.insert(look, new LinePicture(picture), look.size() + picture.image.sizeInBytes());
    return picture;
}

}
