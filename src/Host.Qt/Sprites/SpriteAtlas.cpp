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

// Places the images in rows and returns the total size.
QSize Arrange(const std::vector<QImage>& images, std::vector<QRect>& frames)
{
    QPoint place;
    int rowHeight = 0;
    QSize whole;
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
        whole = whole.expandedTo({place.x(), place.y() + rowHeight});
    }
    return whole;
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

    atlas.image = QImage(Arrange(images, atlas.frames), QImage::Format_ARGB32_Premultiplied);
    atlas.image.fill(Qt::transparent);
    QPainter painter(&atlas.image);
    for (size_t i = 0; i < images.size(); ++i)
        painter.drawImage(atlas.frames[i].topLeft(), images[i]);
    return atlas;
}

}

std::shared_ptr<const SpriteAtlas> SpriteAtlas::Make(const Request& request)
{
    struct Known
    {
        Request request;
        std::shared_ptr<const SpriteAtlas> atlas;
    };
    constexpr size_t MostKept = 64;
    static std::vector<Known> known;
    const auto found = std::ranges::find(known, request, &Known::request);
    if (found != known.end())
        return found->atlas;

    if (known.size() >= MostKept) // removes the atlases that no layer uses
        std::erase_if(known, [](const Known& entry) { return entry.atlas.use_count() == 1; });
    return known.emplace_back(request, std::make_shared<const SpriteAtlas>(Draw(request))).atlas;
}

}
