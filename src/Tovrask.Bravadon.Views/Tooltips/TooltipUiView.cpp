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

// Returns how far a bubble must move to the right, or down, to be on the screen. A negative result means left or up.
// If the bubble is larger than the screen, its left or upper end is visible.
float GetShiftOntoScreen(double bubbleStart, double bubbleSize, double screenStart, double screenEnd)
{
    const double lastStart = screenEnd - ScreenMargin - bubbleSize;
    const double newStart = std::max(screenStart + ScreenMargin, std::min(bubbleStart, lastStart));
    return static_cast<float>(newStart - bubbleStart);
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
    constexpr float LeastLightness = 0.7f; // A darker title could not be read on a bubble.
    const QColor original = ToQt(color);
    return QColor::fromHslF(
        original.hslHueF(), original.hslSaturationF(), std::max<float>(original.lightnessF(), LeastLightness));
}

void TooltipUiView::PlaceAtSource(const TooltipSettingsData& settings)
{
    const Joint joint = JointOf(settings.ArrowPosition);
    const auto arrowLength = static_cast<float>(arrow->width());
    arrow->setRotation(joint.arrowRotation);
    arrow->SetAnchoredPosition(joint.contentDirection * (arrowLength / 2) + settings.ArrowOffset);
    content->SetPivot(joint.contentPivot);
    content->SetAnchoredPosition(joint.contentDirection * arrowLength + settings.ContentOffset);
    // The bubble only moves along the side that carries the arrow, so that the arrow still touches the bubble.
    const bool isArrowAboveOrBelow = joint.contentDirection.x == 0;
    KeepOnScreen(isArrowAboveOrBelow ? Qt::Horizontal : Qt::Vertical);
}

// Moves the bubble into the window, but only in the given direction.
void TooltipUiView::KeepOnScreen(Qt::Orientation direction)
{
    const Host::Screen& screen = Host::Stage::Current().Screen();
    const QRectF window = QRectF(screen.PointIn(*this, {}), screen.PointIn(*this, screen.Size())).normalized();
    Host::Vector2 position = content->AnchoredPosition();
    if (direction == Qt::Horizontal)
        position.x += GetShiftOntoScreen(content->x(), content->width(), window.left(), window.right());
    else // In an anchored position, y points upwards.
        position.y -= GetShiftOntoScreen(content->y(), content->height(), window.top(), window.bottom());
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

// If the target is beyond the left or right end of the bubble, the bubble moves. The arrow can then point straight at
// the target.
void TooltipUiView::MoveContentTowards(double targetX)
{
    const double distance = targetX - NearestArrowX(targetX);
    content->SetAnchoredPosition(content->AnchoredPosition() + Host::Vector2{static_cast<float>(distance), 0});
}

// Returns the place for the arrow that is nearest to the target. The arrow must not touch the corners of the bubble.
double TooltipUiView::NearestArrowX(double targetX) const
{
    const double cornerSize = arrow->width();
    return std::clamp(targetX, content->x() + cornerSize, content->x() + content->width() - cornerSize);
}

// The arrow starts at the upper or lower edge of the bubble, whichever is nearer to the target.
void TooltipUiView::PlaceArrow(QPointF target)
{
    const QRectF bubble(content->position(), content->size());
    const double halfArrow = arrow->width() / 2;
    const bool isBelow = target.y() > bubble.center().y();
    const double y = isBelow ? bubble.bottom() + halfArrow : bubble.top() - halfArrow;
    arrow->setRotation(isBelow ? -90 : 90);
    // In an anchored position, y points upwards.
    arrow->SetAnchoredPosition({static_cast<float>(NearestArrowX(target.x())), static_cast<float>(-y)});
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
