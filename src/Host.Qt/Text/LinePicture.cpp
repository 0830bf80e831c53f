#include "Host.Qt/Text/LinePicture.h"

#include "Base/Errors.h"
#include "Host.Qt/Images/Pictures.h"
#include "Host.Qt/Text/GlyphGradient.h"
#include "Host.Qt/Text/TextLayout.h"

#include <QtCore/QCache>
#include <QtCore/QDataStream>
#include <QtCore/QThreadPool>
#include <QtGui/QFont>
#include <QtGui/QPainter>
#include <QtGui/QPainterPath>
#include <QtGui/QRawFont>

#include <cmath>

namespace Host
{

namespace
{

constexpr int BytesPerPixel = 4;

QImage Transparent(QSize size)
{
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    return image;
}

// The shapes of a letter, without colours. The first thread that needs them renders them.
class Glyph
{
public:
    Glyph(const QPainterPath& path, double outlineWidth) : path(path), outlineWidth(outlineWidth)
    {
        area =
            path.controlPointRect().adjusted(-outlineWidth, -outlineWidth, outlineWidth, outlineWidth).toAlignedRect();
        this->path.setFillRule(Qt::WindingFill); // Otherwise, there would be holes where parts of a letter overlap.
    }

    bool IsEmpty() const { return path.isEmpty(); }
    const QRect& Area() const { return area; } // relative to the letter's place on the baseline

    const QImage& Face() const { return Rendered().face; }
    const QImage& Outline() const { return Rendered().outline; } // includes the face

private:
    const Glyph& Rendered() const
    {
        std::call_once(isRendered, [this] { Render(); });
        return *this;
    }

    void Render() const
    {
        const auto paint = [&](QImage image, const auto& draw)
        {
            QPainter painter(&image);
            painter.setRenderHint(QPainter::Antialiasing);
            painter.translate(-area.topLeft());
            draw(painter);
            // Copies the image, because an image keeps the buffers of its painter. They are larger than a letter.
            return WithoutPainter(image);
        };
        face = paint(Transparent(area.size()), [&](QPainter& painter) { painter.fillPath(path, Qt::black); });
        if (outlineWidth > 0)
        {
            const QPen pen(Qt::black, 2 * outlineWidth, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin);
            outline = paint(face, [&](QPainter& painter) { painter.strokePath(path, pen); });
        }
    }

    QPainterPath path;
    double outlineWidth;
    QRect area;
    mutable std::once_flag isRendered;
    mutable QImage face;
    mutable QImage outline;
};

struct GlyphKey
{
    size_t font;
    quint32 index;
    int halfPixels;        // the font size, in half pixels
    int outlineHalfPixels; // the outline's width, in half pixels

    friend bool operator==(const GlyphKey&, const GlyphKey&) = default;
    friend size_t qHash(const GlyphKey& key, size_t seed)
    {
        return qHashMulti(seed, key.font, key.index, key.halfPixels, key.outlineHalfPixels);
    }
};

// If a font is thinner than requested, Qt makes its letters bold, but only below 64 pixels. For larger sizes, this
// returns the same font in a smaller size. Its letters are then enlarged.
QRawFont BoldAtAnySize(const QRawFont& font)
{
    constexpr int LeastSizeWithoutBold = 64;
    constexpr int BoldSize = 48;
    if (font.pixelSize() < LeastSizeWithoutBold)
        return font;

    QFont smaller(font.familyName());
    smaller.setPixelSize(BoldSize);
    smaller.setWeight(QFont::Weight(font.weight()));
    QRawFont found = QRawFont::fromFont(smaller);
    const bool isSameFont = found.familyName() == font.familyName() && found.styleName() == font.styleName();
    return isSameFont ? found : font;
}

std::shared_ptr<const Glyph> GlyphOf(const QRawFont& font, const GlyphKey& key)
{
    constexpr qsizetype CacheSize = 16 << 20; // bytes
    static QCache<GlyphKey, std::shared_ptr<const Glyph>> cache(CacheSize);
    if (const auto* glyph = cache.object(key))
        return *glyph;

    const QRawFont drawnFont = BoldAtAnySize(font);
    const double pixelSize = key.halfPixels / 2.0;
    const double scale = pixelSize / drawnFont.pixelSize();
    const QPainterPath path = QTransform::fromScale(scale, scale).map(drawnFont.pathForGlyph(key.index));
    const auto glyph = std::make_shared<const Glyph>(path, /*outlineWidth=*/key.outlineHalfPixels / 2.0);
    const qsizetype imageSize = BytesPerPixel * glyph->Area().width() * glyph->Area().height();
    const qsizetype size = static_cast<qsizetype>(sizeof(Glyph)) + 2 * imageSize; // with the images of face and outline
    cache.insert(key, new std::shared_ptr(glyph), size);
    return glyph;
}

size_t IdOf(const QRawFont& font)
{
    return qHashMulti(0, font.familyName(), font.styleName(), font.style(), font.weight());
}

struct PlacedGlyph
{
    std::shared_ptr<const Glyph> glyph;
    QPoint corner; // in pixels, relative to the line's upper left corner
};

std::vector<PlacedGlyph> GlyphsOf(const TextPiece& piece, double outlineWidth, double pixelsPerUnit)
{
    std::vector<PlacedGlyph> glyphs;
    for (const QGlyphRun& run : piece.glyphs)
    {
        const QRawFont font = run.rawFont();
        const size_t fontId = IdOf(font);
        const QList<quint32> indexes = run.glyphIndexes();
        const QList<QPointF> places = run.positions();
        for (qsizetype i = 0; i < indexes.size(); ++i)
        {
            const GlyphKey key{.font = fontId,
                .index = indexes[i],
                .halfPixels = qRound(2 * font.pixelSize() * pixelsPerUnit),
                .outlineHalfPixels = qRound(2 * outlineWidth * pixelsPerUnit)};
            const auto glyph = GlyphOf(font, key);
            const QPoint place = (places[i] * pixelsPerUnit).toPoint();
            if (!glyph->IsEmpty())
                glyphs.push_back({.glyph = glyph, .corner = place + glyph->Area().topLeft()});
        }
    }
    return glyphs;
}

QColor ColorOf(const QColor& ownColor, const Ink& ink) { return ownColor.isValid() ? ownColor : ink.color; }

// Returns everything that the picture of a line depends on, as a key for the cache.
QByteArray LookOf(const TextLine& line, const Ink& ink, double pixelsPerUnit)
{
    QByteArray look;
    QDataStream out(&look, QIODevice::WriteOnly);
    out << pixelsPerUnit << ink.color << ink.colorEnd << ink.outlineColor << ink.outlineWidth << ink.shadowDepth
        << line.baseline << line.size;
    for (const TextPiece& piece : line.pieces)
    {
        out << piece.area << piece.sprite << piece.color << piece.isUnderlined;
        if (ink.glyphGradient) // The brush contains all settings of the gradient. The area does not matter.
            out << ink.glyphGradient->BrushFor({0, 0, 1, 1}, ColorOf(piece.color, ink));
        for (const QGlyphRun& run : piece.glyphs)
            out << quint64(IdOf(run.rawFont())) << run.rawFont().pixelSize() << run.glyphIndexes() << run.positions();
    }
    return look;
}

// Paints a line of text. Paint works on any thread. Only a line with a GlyphGradient must be painted on the thread of
// the scene, because the gradient belongs to that thread.
class LinePainter
{
public:
    LinePainter(const TextLine& line, const Ink& ink, double pixelsPerUnit)
        : ink(ink), scale(pixelsPerUnit), baseline(line.baseline), height(line.size.height())
    {
        const bool isOutlined = ink.outlineColor.isValid();
        shadowDepth = isOutlined ? qRound(ink.shadowDepth * scale) : 0; // The shadow is a second outline.
        for (const TextPiece& piece : line.pieces)
            AddPiece(piece, isOutlined ? ink.outlineWidth : 0);
        if (!area.isEmpty())
            area.adjust(-1, -1, 1, 1); // This margin gives smooth edges to a rotated text.
    }

    const QRect& Area() const { return area; } // around everything that is visible

    QImage Paint() const
    {
        QImage image = Layer(ink.outlineColor, [this](QPainter& painter) { DrawOutlines(painter); });
        QPainter painter(&image);
        painter.translate(-area.topLeft());
        for (const Piece& piece : pieces)
        {
            if (!piece.sprite.isNull())
                painter.drawImage(InPixels(piece.area), piece.sprite);
            else if (ink.glyphGradient)
                DrawFacesWithGradient(painter, piece);
            else
                painter.drawImage(
                    area.topLeft(), Layer(BrushOf(piece), [&](QPainter& layer) { DrawFaces(layer, piece); }));
        }
        return image;
    }

private:
    struct Piece
    {
        std::vector<PlacedGlyph> glyphs;
        QColor color;
        QRectF area;
        QImage sprite; // in place of letters
        bool isUnderlined;
    };

    void AddPiece(const TextPiece& textPiece, double outlineWidth)
    {
        Piece& piece = pieces.emplace_back(Piece{.glyphs = GlyphsOf(textPiece, outlineWidth, scale),
            .color = textPiece.color,
            .area = textPiece.area,
            .sprite = {}, // loaded below
            .isUnderlined = textPiece.isUnderlined});
        for (const PlacedGlyph& placed : piece.glyphs)
            area |= QRect(placed.corner, placed.glyph->Area().size() + QSize(0, shadowDepth));

        const bool hasSprite = !textPiece.sprite.isEmpty();
        const QRect place = InPixels(textPiece.area);
        if (hasSprite || textPiece.isUnderlined)
            area |= place;
        if (hasSprite && !place.isEmpty()) // If the picture cannot be loaded, its place stays empty.
            Base::Guard([&] { piece.sprite = LoadPicture({textPiece.sprite, place.size()}); });
    }

    QRect InPixels(const QRectF& units) const
    {
        return {(units.topLeft() * scale).toPoint(), (units.size() * scale).toSize()};
    }

    // Returns the shapes that `draw` paints, filled with the brush.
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

    QBrush BrushOf(const Piece& piece) const
    {
        if (piece.color.isValid() || !ink.colorEnd.isValid())
            return ColorOf(piece.color, ink);

        const double baselineInPixels = baseline * scale;
        // The upper half of the letters keeps the first colour.
        QLinearGradient colors(0, baselineInPixels / 2, 0, baselineInPixels);
        colors.setStops({{0, ink.color}, {1, ink.colorEnd}});
        return colors;
    }

    void DrawOutlines(QPainter& painter) const
    {
        for (const Piece& piece : pieces)
        {
            for (const PlacedGlyph& placed : piece.glyphs)
            {
                painter.drawImage(placed.corner, placed.glyph->Outline());
                if (shadowDepth > 0) // A second outline further down makes the lower edge thicker.
                    painter.drawImage(placed.corner + QPoint(0, shadowDepth), placed.glyph->Outline());
            }
        }
    }

    void DrawFaces(QPainter& painter, const Piece& piece) const
    {
        for (const PlacedGlyph& placed : piece.glyphs)
            painter.drawImage(placed.corner, placed.glyph->Face());
        DrawUnderline(painter, piece, Qt::black); // Layer later replaces the black with the brush.
    }

    void DrawFacesWithGradient(QPainter& painter, const Piece& piece) const
    {
        const QColor pieceColor = ColorOf(piece.color, ink);
        // The picture of a letter has a margin for the outline. The gradient covers only the letter, not this margin.
        const double margin = ink.outlineColor.isValid() ? ink.outlineWidth * scale : 0;
        for (const PlacedGlyph& placed : piece.glyphs)
        {
            QImage face = placed.glyph->Face();
            const QRectF letter = QRectF(face.rect()).adjusted(margin, margin, -margin, -margin);
            QPainter tint(&face);
            tint.setCompositionMode(QPainter::CompositionMode_SourceIn); // colours only the shape of the letter
            tint.fillRect(face.rect(), ink.glyphGradient->BrushFor(letter, pieceColor));
            tint.end();
            painter.drawImage(placed.corner, face);
        }
        DrawUnderline(painter, piece, pieceColor);
    }

    void DrawUnderline(QPainter& painter, const Piece& piece, QColor color) const
    {
        if (!piece.isUnderlined)
            return;

        const double thickness = height / 18;
        const double distance = 1.5 * thickness; // from the baseline
        painter.fillRect(InPixels({piece.area.left(), baseline + distance, piece.area.width(), thickness}), color);
    }

    const Ink ink;
    const double scale;
    const double baseline;
    const double height;
    int shadowDepth; // in pixels
    std::vector<Piece> pieces;
    QRect area;
};

}

const QImage& PendingImage::Get()
{
    std::call_once(isPainted, [this] { image = WithoutPainter(std::exchange(paint, nullptr)()); });
    return image;
}

LinePicture PaintLine(const TextLine& line, const Ink& ink, double pixelsPerUnit)
{
    constexpr qsizetype CacheSize = 16 << 20; // bytes
    static QCache<QByteArray, LinePicture> cache(CacheSize);
    const QByteArray look = LookOf(line, ink, pixelsPerUnit);
    if (const LinePicture* picture = cache.object(look))
        return *picture;

    LinePicture picture;
    const auto painter = std::make_shared<const LinePainter>(line, ink, pixelsPerUnit);
    const QRect area = painter->Area();
    if (!area.isEmpty())
    {
        const auto image = std::make_shared<PendingImage>([painter] { return painter->Paint(); });
        if (ink.glyphGradient)
            image->Get(); // Painted at once, because the gradient belongs to the thread of the scene.
        else
            QThreadPool::globalInstance()->start([image] { image->Get(); });
        picture = {
            .image = image, .area = {QPointF(area.topLeft()) / pixelsPerUnit, QSizeF(area.size()) / pixelsPerUnit}};
    }
    cache.insert(look, new LinePicture(picture), look.size() + BytesPerPixel * area.width() * area.height());
    return picture;
}

}
