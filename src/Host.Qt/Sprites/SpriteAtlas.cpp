#include "Host.Qt/Sprites/SpriteAtlas.h"

#include "Base/Errors.h"
#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Images/Pictures.h"

#include <QtGui/QFontMetricsF>
#include <QtGui/QPainter>
#include <QtGui/QPainterPath>

namespace Host
{

namespace
{

constexpr QColor Outline(0x33, 0x16, 0x4f);
constexpr double OutlineWidth = 0.16; // relative to the size of the font
constexpr int LongestRow = 1024;
constexpr int Gap = 1; // pixels between two images, so that neither is visible at the edge of the other

// Returns an empty image if the picture cannot be loaded. The error is then reported.
QImage LoadSource(const QString& source, double pixelsPerUnit)
{
    QImage image;
    Base::Guard(
        [&]
        {
            const QString path = Bundle::Find(source);
            image = LoadPicture({path, (PictureSize(path) * pixelsPerUnit).toSize()});
        });
    return image;
}

// Draws the letter in white, so that it can be tinted in any color.
QImage DrawGlyph(QChar glyph, const QFont& font, double pixelsPerUnit)
{
    const QFontMetricsF metrics(font);
    const double border = font.pixelSize() * OutlineWidth;
    const QSizeF size(metrics.horizontalAdvance(glyph) + 2 * border, metrics.height() + 2 * border);
    QImage image((size * pixelsPerUnit).toSize(), QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);

    QPainterPath path;
    path.addText(border, border + metrics.ascent(), font, QString(glyph));
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(pixelsPerUnit, pixelsPerUnit);
    painter.strokePath(path, QPen(Outline, 2 * border, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.fillPath(path, Qt::white);
    return image;
}

// Arranges the images in rows. Adds their places to `frames` and returns the total size.
QSize Arrange(const std::vector<QImage>& images, std::vector<QRect>& frames)
{
    QPoint place;
    int rowHeight = 0;
    QSize totalSize;
    for (const QImage& image : images)
    {
        if (place.x() > 0 && place.x() + image.width() > LongestRow)
        {
            place = {0, place.y() + rowHeight + Gap};
            rowHeight = 0;
        }
        frames.emplace_back(place, image.size());
        place.rx() += image.width() + Gap;
        rowHeight = std::max(rowHeight, image.height());
        totalSize = totalSize.expandedTo({place.x(), place.y() + rowHeight});
    }
    return totalSize;
}

SpriteAtlas Draw(const SpriteAtlas::Request& request)
{
    SpriteAtlas atlas;
    std::vector<QImage> images;
    for (const QString& source : request.sources)
        images.push_back(LoadSource(source, request.pixelsPerUnit));

    const QFontMetricsF metrics(request.font);
    for (const QChar glyph : request.glyphs)
    {
        images.push_back(DrawGlyph(glyph, request.font, request.pixelsPerUnit));
        // relative to the height of the picture, because AddText scales the letters
        atlas.advances.push_back(
            metrics.horizontalAdvance(glyph) * request.pixelsPerUnit / std::max(images.back().height(), 1));
    }

    const QSize size = Arrange(images, atlas.frames);
    atlas.image = QImage(size, QImage::Format_ARGB32_Premultiplied);
    atlas.image.fill(Qt::transparent);
    QPainter painter(&atlas.image);
    for (size_t i = 0; i < images.size(); ++i)
        painter.drawImage(atlas.frames[i].topLeft(), images[i]);
    return atlas;
}

}

std::shared_ptr<const SpriteAtlas> SpriteAtlas::Make(const Request& request)
{
    struct CachedAtlas
    {
        Request request;
        std::shared_ptr<const SpriteAtlas> atlas;
    };
    static std::vector<CachedAtlas> cache;
    const auto found = std::ranges::find(cache, request, &CachedAtlas::request);
    if (found != cache.end())
        return found->atlas;

    constexpr size_t LargeCache = 64;
    if (cache.size() >= LargeCache) // Atlases that only the cache refers to are not used by any layer.
        std::erase_if(cache, [](const CachedAtlas& entry) { return entry.atlas.use_count() == 1; });
    return cache.emplace_back(request, std::make_shared<const SpriteAtlas>(Draw(request))).atlas;
}

}
