#include "Tovrask.Bravadon.Views/Tooltips/TooltipUiView.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// How a bubble is attached to its arrow.
struct Joint
{
    double arrowRotation;
    Host::Vector2 contentDirection; // from the source to the bubble
    Host::Vector2 contentPivot;
};

Joint JointOf(TooltipArrowPosition position)
{
    switch (position)
    {
    case TooltipArrowPosition::Top:
        return {90, {0, -1}, {0.5f, 1}};
    case TooltipArrowPosition::Right:
        return {180, {-1, 0}, {1, 0.75f}};
    case TooltipArrowPosition::Left:
        return {0, {1, 0}, {0, 0.75f}};
    case TooltipArrowPosition::Bottom:
        return {-90, {0, 1}, {0.75f, 0}};
    }
    throw ArgumentOutOfRangeException("arrowPosition");
}

}

void TooltipUiView::Init(const TooltipViewData& data)
{
    if (data.TooltipSettings.UseBoardTooltipStyle)
        PlaceOnBoard(data);
    else
        PlaceAtSource(data.TooltipSettings);
}

QColor TooltipUiView::ToTitleColor(const Host::Color& color)
{
    constexpr float LeastLightness = 0.7f;
    const QColor wanted = ToQt(color);
    return QColor::fromHslF(
        wanted.hslHueF(), wanted.hslSaturationF(), std::max<float>(wanted.lightnessF(), LeastLightness));
}

void TooltipUiView::PlaceAtSource(const TooltipSettingsData& settings)
{
    const Joint joint = JointOf(settings.ArrowPosition);
    const auto arrowLength = static_cast<float>(arrow->width());
    arrow->setRotation(joint.arrowRotation);
    arrow->SetAnchoredPosition(joint.contentDirection * (arrowLength / 2) + settings.ArrowOffset);
    content->SetPivot(joint.contentPivot);
    content->SetAnchoredPosition(joint.contentDirection * arrowLength + settings.ContentOffset);
    KeepOnScreen(joint.contentDirection.x == 0 ? Qt::Horizontal : Qt::Vertical);
}

// Moves the bubble into the window, but only along the side that carries the arrow.
void TooltipUiView::KeepOnScreen(Qt::Orientation direction)
{
    constexpr double Margin = 8;
    const Host::Screen& screen = Host::Stage::Current().Screen();
    const QRectF sight = QRectF(screen.PointIn(*this, {}), screen.PointIn(*this, screen.Size())).normalized();
    const auto overhang = [](double start, double size, double first, double last)
    { return static_cast<float>(start - std::max(first + Margin, std::min(start, last - Margin - size))); };
    Host::Vector2 position = content->AnchoredPosition(); // y points upwards
    if (direction == Qt::Vertical)
        position.y += overhang(content->y(), content->height(), sight.top(), sight.bottom());
    else
        position.x -= overhang(content->x(), content->width(), sight.left(), sight.right());
    content->SetAnchoredPosition(position);
}

// The arrow starts at the upper or lower edge of the bubble, whichever is nearer to the source. If the source is beyond
// the left or right end, the bubble moves towards it. The source exists, because TooltipStateController opens no bubble
// if the source has disappeared.
void TooltipUiView::PlaceOnBoard(const TooltipViewData& data)
{
    content->SetAnchoredPosition(data.TooltipSettings.ContentOffset);
    const Host::SceneObject& source = *data.Source.Get();
    const QPointF target = mapFromItem(&source, {source.width() / 2, source.height() / 2});
    const QRectF body(content->position(), content->size());
    const bool isBelow = target.y() > body.center().y();
    const double length = arrow->width();
    const double wayToTarget = target.x() - std::clamp(target.x(), body.left() + length, body.right() - length);
    content->SetAnchoredPosition(content->AnchoredPosition() + Host::Vector2{static_cast<float>(wayToTarget), 0});
    KeepOnScreen(Qt::Horizontal);

    const double x = std::clamp(target.x(), content->x() + length, content->x() + content->width() - length);
    const double y = isBelow ? body.bottom() + length / 2 : body.top() - length / 2;
    arrow->setRotation(isBelow ? -90 : 90);
    arrow->SetAnchoredPosition({static_cast<float>(x), static_cast<float>(-y)});
}

void SimpleInfoTooltipUiView::Init(const TooltipViewData& data)
{
    descriptionText->SetText(As<const SimpleTooltipViewData>(&data)->Description);
    TooltipUiView::Init(data);
}

void InfoTooltipUiView::Init(const TooltipViewData& data)
{
    title->SetText(As<const SimpleTooltipViewData>(&data)->Title);
    SimpleInfoTooltipUiView::Init(data);
}

void PowerMeterTooltipUiView::Init(const TooltipViewData& data)
{
    gaugesText->SetText(As<const PowerMeterTooltipViewData>(&data)->GaugesText);
    InfoTooltipUiView::Init(data);
}

void GameModeTooltipUiView::Init(const TooltipViewData& data)
{
    const auto& modes = *As<const GameModeTooltipData>(&data);
    casualTitleText->SetText(modes.CasualTitle);
    casualDescriptionText->SetText(modes.CasualDescription);
    rankedTitleText->SetText(modes.RankedTitle);
    rankedDescriptionText->SetText(modes.RankedDescription);
    TooltipUiView::Init(data);
}

void BoostTooltipUiView::Init(const TooltipViewData& data)
{
    const auto& boost = *As<const BoostTooltipViewData>(&data);
    ShowSprite(*iconImage, boost.Icon);
    lock->SetActive(boost.ShowIconAsLocked);
    nameText->SetText(boost.Name);
    if (boost.TitleColor)
        nameText->SetColor(ToTitleColor(*boost.TitleColor));
    descriptionText->SetText(boost.Description);
    levelText->SetText(boost.LevelText);
    levelText->SetActive(boost.ArtifactTiers == 0); // For an artifact, stars show the level.
    numberOfStars = boost.ArtifactTiers;
    reachedStars = boost.Level;
    Q_EMIT starsChanged();
    TooltipUiView::Init(data);
}

}
