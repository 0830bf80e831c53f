#include "Host.Qt/Images/ImageComponent.h"

#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Images/PictureNodes.h"
#include "Host.Qt/Images/PictureWorkers.h"
#include "Host.Qt/Scene/Stage.h"

#include <cmath>

namespace Host
{

namespace
{

PictureRequest SilhouetteOf(PictureRequest picture, QColor color)
{
    picture.silhouette = QColor(color.rgb()); // opaque, so that a change of the opacity needs no new picture
    return picture;
}

QRectF PartOf(const QRectF& whole, const QRectF& share)
{
    return {whole.x() + share.x() * whole.width(), whole.y() + share.y() * whole.height(),
        share.width() * whole.width(), share.height() * whole.height()};
}

}

ImageComponent::ImageComponent(QQuickItem* parent) : SceneObject(parent)
{
    setFlag(ItemHasContents);
    connect(this, &ImageComponent::lookChanged, this, &QQuickItem::polish);
}

void ImageComponent::SetSource(const QString& newSource)
{
    if (source == newSource)
        return;

    source = newSource;
    path.clear();
    if (!source.isEmpty())
    {
        // Templates set the source, and Qt does not pass on exceptions. So a missing picture is only reported.
        Base::Guard(
            [this]
            {
                path = Bundle::Find(source);
                const QSizeF size = PictureSize(path);
                setImplicitSize(size.width(), size.height());
            });
    }
    Q_EMIT lookChanged();
}

QVariantMap ImageComponent::Colors() const
{
    QVariantMap named;
    for (auto color = colors.begin(); color != colors.end(); ++color)
        named[color.key()] = color.value();
    return named;
}

void ImageComponent::SetColors(const QVariantMap& named)
{
    ArtColors newColors;
    for (auto color = named.begin(); color != named.end(); ++color)
        newColors[color.key()] = color->value<QColor>();
    SetColors(std::move(newColors));
}

void ImageComponent::SetColors(ArtColors newColors)
{
    colors = std::move(newColors);
    Q_EMIT lookChanged();
}

void ImageComponent::SetTint(QColor newTint)
{
    tint = newTint;
    Q_EMIT lookChanged();
}

void ImageComponent::SetOverlay(QColor newOverlay)
{
    if (overlay == newOverlay)
        return;

    overlay = newOverlay;
    // The image of the overlay is opaque, so it is only made again if the colour changes, not if the opacity changes.
    const bool hasImage = !overlayImage.isNull() && overlayImageColor == overlay.rgb();
    if (hasImage || overlay.alpha() == 0)
        update();
    else
        polish(); // orders the image in the new colour
}

void ImageComponent::SetFillAmount(double amount)
{
    fillAmount = std::clamp(amount, 0.0, 1.0);
    update();
}

void ImageComponent::itemChange(ItemChange change, const ItemChangeData& data)
{
    SceneObject::itemChange(change, data);
    if (change == ItemVisibleHasChanged && data.boolValue)
        polish(); // While the item was hidden, its picture was only prepared.
    if (change == ItemSceneChange && data.window)
        resizeSubscription = Stage::Current().OnResized.Subscribe([this] { polish(); });
}

void ImageComponent::geometryChange(const QRectF& now, const QRectF& before)
{
    SceneObject::geometryChange(now, before);
    if (now.size() != before.size())
        polish();
}

QRectF ImageComponent::Area() const
{
    QSizeF shape = size();
    if (keepsShape)
        shape = QSizeF(implicitWidth(), implicitHeight()).scaled(shape, Qt::KeepAspectRatio);
    return {{(width() - shape.width()) / 2, (height() - shape.height()) / 2}, shape};
}

QRectF ImageComponent::FilledPart() const
{
    switch (fillFrom)
    {
    case Left:
        return {0, 0, fillAmount, 1};
    case Right:
        return {1 - fillAmount, 0, fillAmount, 1};
    case Top:
        return {0, 0, 1, fillAmount};
    case Bottom:
        return {0, 1 - fillAmount, 1, fillAmount};
    }
    return {0, 0, 1, 1};
}

// Returns how many screen pixels a unit covers here. For enlarged items, the value grows in steps, so that figures of
// similar size share their pictures. Shrunk items may be growing just now, so they get the value for full size.
double ImageComponent::PixelsPerUnit() const
{
    constexpr double Step = 1.25;
    constexpr double Tolerance = 0.01;
    const Stage& stage = Stage::Current();
    const double enlarged = std::sqrt(std::abs(itemTransform(&stage.Root(), nullptr).determinant()));
    const double steps = std::ceil(std::log(std::max(enlarged, 1.0)) / std::log(Step) - Tolerance);
    return stage.PixelsPerUnit() * std::pow(Step, steps);
}

// Loads the picture in the size that it covers on the screen. Pictures of hidden items are prepared with a lower
// priority.
void ImageComponent::updatePolish()
{
    // A picture with a border is rendered in its own size. PaintFramed then stretches it, but not its border.
    const QSizeF units = border > 0 ? QSizeF(implicitWidth(), implicitHeight()) : Area().size();
    const double longerSide = std::max(units.width(), units.height());
    const double scale = maxPixels > 0 ? std::min(PixelsPerUnit(), maxPixels / longerSide) : PixelsPerUnit();
    wanted = {
        .path = path,
        .pixels = (units * scale).toSize(),
        .colors = colors,
        .tint = tint,
        .tintEnd = tintEnd,
        .tintDirection = tintDirection,
        .isMirrored = isMirrored,
    };

    PictureWorkers& workers = Stage::Current().Pictures();
    if (path.isEmpty() || wanted.pixels.isEmpty())
    {
        image = QImage();
        overlayImage = QImage();
        update();
    }
    else if (isVisible())
    {
        workers.Order(wanted, *this, [this, request = wanted, scale] { OrderOverlay(request, scale); });
    }
    else
    {
        workers.Prepare(wanted);
    }
}

// Lets another thread make the overlay, and then shows the picture. Small overlays are made in ShowPicture, because
// that takes less time than waiting. If the picture could not be loaded, ShowPicture reports the error.
void ImageComponent::OrderOverlay(const PictureRequest& request, double scale)
{
    constexpr int Small = 256 * 256; // pixels
    const bool isSmall = request.pixels.width() * request.pixels.height() < Small;
    if (overlay.alpha() == 0 || isSmall || !IsPictureLoaded(request))
        return ShowPicture(request, scale);

    const PictureRequest silhouette = SilhouetteOf(request, overlay);
    Stage::Current().Pictures().Order(silhouette, *this, [this, request, scale] { ShowPicture(request, scale); });
}

void ImageComponent::ShowPicture(const PictureRequest& request, double scale)
{
    // An outdated picture is shown only if there is no picture yet. If it were never shown, an item whose colours
    // change in every frame would stay empty.
    const bool isOutdated = request != wanted;
    const bool isBetterThanNothing = image.isNull() && request.path == wanted.path;
    if (isOutdated && !isBetterThanNothing)
        return;

    image = QImage(); // If the new picture cannot be loaded, the item is empty.
    overlayImage = QImage();
    overlayImageColor = overlay.rgb();
    imageScale = scale;
    Base::Guard(
        [&]
        {
            image = LoadPicture(request);
            if (overlay.alpha() > 0)
                overlayImage = LoadPicture(SilhouetteOf(request, overlay));
        });
    update();
}

QSGNode* ImageComponent::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    const QRectF filled = FilledPart();
    const QRectF place = PartOf(Area(), filled);
    if (image.isNull() || place.isEmpty())
    {
        delete old;
        return nullptr;
    }
    return border > 0 ? PaintFramed(old, place) : PaintPlain(old, place, filled);
}

QSGNode* ImageComponent::PaintPlain(QSGNode* old, const QRectF& place, const QRectF& filled)
{
    auto& picture = Reuse<PictureNode>(old, [this] { return new PictureNode(*window()); });
    picture.Show(image, place, PartOf(image.rect(), filled));
    PaintOverlay(picture, place, filled);
    return &picture;
}

void ImageComponent::PaintOverlay(QSGNode& picture, const QRectF& place, const QRectF& filled)
{
    auto* cover = dynamic_cast<PictureNode*>(picture.lastChild()); // null if this function has not added a node yet
    if (overlayImage.isNull())
    {
        delete cover;
        return;
    }
    if (overlay.alpha() == 0)
    {
        if (cover)
            cover->setOpacity(0); // The node keeps its texture for the next time.
        return;
    }

    if (!cover)
        cover = new PictureNode(*window());
    cover->setOpacity(overlay.alphaF());
    cover->Show(overlayImage, place, PartOf(overlayImage.rect(), filled));
    if (!cover->parent())
        picture.appendChildNode(cover); // after Show, because Qt reads the node's picture now
}

QSGNode* ImageComponent::PaintFramed(QSGNode* old, const QRectF& place)
{
    const QSizeF corner = QSizeF(border, border).boundedTo(place.size() / 2);
    return PaintNineSlice(
        old, *window(), {.image = image, .pixelsPerUnit = imageScale, .corner = corner, .place = place});
}

}
