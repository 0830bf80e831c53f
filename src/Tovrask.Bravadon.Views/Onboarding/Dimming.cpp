#include "Tovrask.Bravadon.Views/Onboarding/Dimming.h"

#include "Host.Qt/Images/PictureNodes.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double UnitsPerPixel = 10;

QPolygonF CornersOf(const QRectF& area)
{
    return QList<QPointF>{area.topLeft(), area.topRight(), area.bottomRight(), area.bottomLeft()};
}

QRectF AreaOf(const QQuickItem& item, const QQuickItem& inside)
{
    return item.mapRectToItem(&inside, item.boundingRect());
}

// Returns a negative distance for a point within the shape.
double DistanceTo(const QPolygonF& corners, QPointF point)
{
    double nearestSquared = std::numeric_limits<double>::infinity();
    bool isInside = corners.size() > 2;
    for (qsizetype i = 0; i < corners.size(); ++i)
    {
        const QPointF edge = corners[(i + 1) % corners.size()] - corners[i];
        const QPointF way = point - corners[i];
        const double lengthSquared = std::max(QPointF::dotProduct(edge, edge), 1e-6);
        const QPointF rest = way - edge * std::clamp(QPointF::dotProduct(way, edge) / lengthSquared, 0.0, 1.0);
        nearestSquared = std::min(nearestSquared, QPointF::dotProduct(rest, rest));
        isInside = isInside && edge.x() * way.y() - edge.y() * way.x() > 0;
    }
    return (isInside ? -1 : 1) * std::sqrt(nearestSquared);
}

}

Dimming::Dimming(QQuickItem* parent) : SceneObject(parent) { setFlag(ItemHasContents); }

double Dimming::CoverAt(QPointF point) const
{
    const double outside = std::clamp((DistanceTo(outline.corners, point) - outline.radius) / alphaDropoff, 0.0, 1.0);
    const double smooth = outside * outside * (3 - 2 * outside);
    return outline.isHole ? smooth : 1 - smooth;
}

void Dimming::OnEnabled()
{
    frames = Host::Platform::Current().frames.During(Host::FrameStage::Camera).Subscribe(this, &Dimming::Refresh);
}

void Dimming::OnDisabled() { frames.End(); }

void Dimming::Refresh()
{
    OnUpdate.Raise(); // The handlers may move the outline.
    const QSize pixels = (size() / UnitsPerPixel).toSize();
    Outline newOutline = GetOutline();
    if (newOutline == outline && pixels == picture.size())
        return;

    outline = std::move(newOutline);
    Paint(pixels);
    update();
}

void Dimming::Paint(QSize pixels)
{
    picture = QImage(pixels, QImage::Format_ARGB32_Premultiplied);
    const QRgb rgba = color.rgba();
    for (int y = 0; y < pixels.height(); ++y)
    {
        auto* const row = reinterpret_cast<QRgb*>(picture.scanLine(y));
        for (int x = 0; x < pixels.width(); ++x)
        {
            const double cover =
                CoverAt({(x + 0.5) * width() / pixels.width(), (y + 0.5) * height() / pixels.height()});
            row[x] = qPremultiply(qRgba(qRed(rgba), qGreen(rgba), qBlue(rgba), qRound(qAlpha(rgba) * cover)));
        }
    }
}

QSGNode* Dimming::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (picture.isNull())
    {
        delete old;
        return nullptr;
    }

    auto* const node = old ? static_cast<Host::PictureNode*>(old) : new Host::PictureNode(*window());
    node->Show(picture, boundingRect());
    return node;
}

Dimming::Outline TutorialOverlayMeshComponent::GetOutline() const
{
    return {itemTransform(&Host::Stage::Current().Root(), nullptr).inverted().map(worldCorners)};
}

Dimming::Outline RectSpotlightMeshComponent::GetOutline() const
{
    const QRectF area = AreaOf(*hole, *this);
    if (isRound) // The outline of a circle has only one corner: the centre.
        return {.corners = QList<QPointF>{area.center()}, .radius = area.width() / 2};

    return {.corners = CornersOf(area)};
}

Dimming::Outline TutorialTopOverlayMeshComponent::GetOutline() const
{
    return {.corners = CornersOf(AreaOf(*area, *this)), .isHole = false};
}

}
