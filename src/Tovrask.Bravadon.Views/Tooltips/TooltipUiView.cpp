#include "Tovrask.Bravadon.Views/Tooltips/TooltipUiView.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double ScreenMargin = 8;

// How a bubble is attached to its arrow. y points upwards.
struct Joint
{
    double arrowRotation;
    Host::Vector2 contentDirection; // from the source to the bubble
    Host::Vector2 contentPivot;     // where the arrow touches the bubble; (0, 0) is the bubble's lower left corner
};

// At the top of a bubble, the arrow is in the middle. At the other sides, it is nearer to the upper or right end.
Joint JointOf(TooltipArrowPosition position)
{
    switch (position)
    {
    case TooltipArrowPosition::Top:
        return {.arrowRotation = 90, .contentDirection = {0, -1}, .contentPivot = {0.5f, 1}};
    case TooltipArrowPosition::Right:
        return {.arrowRotation = 180, .contentDirection = {-1, 0}, .contentPivot = {1, 0.75f}};
    case TooltipArrowPosition::Left:
        return {.arrowRotation = 0, .contentDirection = {1, 0}, .contentPivot = {0, 0.75f}};
    case TooltipArrowPosition::Bottom:
        return {.arrowRotation = -90, .contentDirection = {0, 1}, .contentPivot = {0.75f, 0}};
    }
    throw ArgumentOutOfRangeException("arrowPosition");
}

// Returns how far a bubble must move back to be between `first` and `last`. The result is negative if the bubble must
// move forward. A bubble that is too large begins at `first`.
float GetOverhang(double start, double size, double first, double last)
{
    const double lastStart = last - ScreenMargin - size;
    const double wanted = std::max(first + ScreenMargin, std::min(start, lastStart));
    return static_cast<float>(start - wanted);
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
    const Host::Screen& screen = Host::Stage::Current().Screen();
    const QRectF sight = QRectF(screen.PointIn(*this, {}), screen.PointIn(*this, screen.Size())).normalized();
    Host::Vector2 position = content->AnchoredPosition(); // Here, y points upwards. content->y() points downwards.
    if (direction == Qt::Vertical)
        position.y += GetOverhang(content->y(), content->height(), sight.top(), sight.bottom());
    else
        position.x -= GetOverhang(content->x(), content->width(), sight.left(), sight.right());
    content->SetAnchoredPosition(position);
}

// The source exists, because TooltipStateController opens no bubble if the source has disappeared.
void TooltipUiView::PlaceOnBoard(const TooltipViewData& data)
{
    content->SetAnchoredPosition(data.TooltipSettings.ContentOffset);
    const Host::SceneObject& source = *data.Source.Get();
    const QPointF target = mapFromItem(&source, {source.width() / 2, source.height() / 2});
    MoveContentTowards(target.x());
    KeepOnScreen(Qt::Horizontal);
    PlaceArrow(target);
}

// If x is beyond the left or right end of the bubble, the bubble moves there.
void TooltipUiView::MoveContentTowards(double x)
{
    const double length = arrow->width();
    const double nearest = std::clamp(x, content->x() + length, content->x() + content->width() - length);
    content->SetAnchoredPosition(content->AnchoredPosition() + Host::Vector2{static_cast<float>(x - nearest), 0});
}

// The arrow starts at the upper or lower edge of the bubble, whichever is nearer to the target.
void TooltipUiView::PlaceArrow(QPointF target)
{
    const QRectF body(content->position(), content->size());
    const double length = arrow->width();
    const double x = std::clamp(target.x(), body.left() + length, body.right() - length);
    const bool isBelow = target.y() > body.center().y();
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
