#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double DoubleClickSeconds = 0.4;

}

ChampionCardUiView::ChampionCardUiView(QQuickItem* parent) : SceneObject(parent) {}

void ChampionCardUiView::OnCreated()
{
    tapButton->OnSingleClicked().Add([this] { OnSingleClicked.Raise(*this); });
    tapButton->OnDoubleClicked().Add([this] { OnDoubleClicked.Raise(*this); });
}

void ChampionCardUiView::SetData(const Data::ChampionPanelCardData& newData)
{
    data = newData;
    const bool isUpgradable = data.ChampionPanelData.IsUpgradable;
    background->SetData(data);
    background->SetShieldAndLevelColor(isUpgradable, /*isForeground=*/false);
    foreground->SetData(data);
    foreground->SetShieldAndLevelColor(isUpgradable, /*isForeground=*/true);
    foreground->SetActive(data.ChampionViewData.ForegroundVisible);
    background->SetActive(data.ChampionViewData.BackgroundVisible);
    boardMark->SetActive(data.ChampionViewData.IsOnBoard);
    tapButton->SetDoubleClickDelay(data.ChampionViewData.DoubleClickAllowed ? DoubleClickSeconds : 0);
}

Host::SceneObject& ChampionCardUiView::UpgradeIcon() const
{
    return (foreground->IsActiveInHierarchy() ? foreground : background)->UpgradeIcon();
}

// The animation of the reward reveals a new card or an upgrade arrow, so both are hidden until then.
void ChampionCardUiView::SetWaitingForReward(bool isWaiting)
{
    const bool isCardHidden = isWaiting && HasNewBadge();
    SetVisible(!isCardHidden);
    emptyFrame->SetActive(isCardHidden && data.ChampionViewData.ForegroundVisible);

    const double arrowOpacity = isWaiting ? 0 : 1;
    background->UpgradeIcon().setOpacity(arrowOpacity);
    foreground->UpgradeIcon().setOpacity(arrowOpacity);
}

void ChampionCardUiView::DragTo(QQuickItem& canvas, Host::Vector2 screenPosition, double imageScale)
{
    if (draggableImage->parentItem() != &canvas)
        draggableImage->MoveTo(canvas, Host::Placement::KeepLocal);
    const QPointF size(draggableImage->width(), draggableImage->height());
    const QPointF point = Host::Stage::Current().Screen().PointIn(canvas, screenPosition);
    draggableImage->setPosition(point + dragOffset - size / 2);
    draggableImage->setScale(imageScale);
}

void ChampionCardUiView::ResetPosition()
{
    if (draggableImage->parentItem() != cardGroup)
        draggableImage->MoveTo(*cardGroup, Host::Placement::KeepLocal);
    draggableImage->setPosition({});
    draggableImage->setScale(1);
}

// Sideways movements scroll the panel, until the finger pulls the card out of it.
void ChampionCardUiView::HandleBeginDrag(const Host::PointerDrag& drag)
{
    scrollArea = FindAbove<Host::ScrollArea>();
    if (scrollArea)
        scrollArea->HandleBeginDrag(drag);
}

void ChampionCardUiView::HandleDrag(const Host::PointerDrag& drag)
{
    // After the finger has pulled the card out of the panel, the card follows the finger in all directions.
    if (directionRecognizer.DraggingMode != DragMode::Vertical)
        TryPullOut(drag);
    // scrollArea is null outside of a panel.
    if (scrollArea && directionRecognizer.DraggingMode == DragMode::Horizontal)
        scrollArea->HandleDrag(drag);
    else if (isDragged)
        OnDrag.Raise(drag);
}

void ChampionCardUiView::TryPullOut(const Host::PointerDrag& drag)
{
    directionRecognizer.DetermineTouchOrientation(drag);
    if (directionRecognizer.DraggingMode != DragMode::Vertical)
        return;

    // The drag of the scroll area does not end here. Otherwise, another finger could scroll the panel.
    isDragged = data.ChampionViewData.DragEnabled;
    if (isDragged)
        OnBeginDragged.Raise(*this, drag);
}

void ChampionCardUiView::HandleEndDrag(const Host::PointerDrag& drag)
{
    if (scrollArea)
        scrollArea->HandleEndDrag(drag);
    directionRecognizer.EndDrag();
    if (std::exchange(isDragged, false))
        OnEndDrag.Raise(drag);
}

DragMode ChampionCardUiView::GetDragModeForSwipe(float, float yDifference)
{
    constexpr float LeastPull = 70;
    return yDifference > LeastPull ? DragMode::Vertical : DragMode::Horizontal;
}

}
