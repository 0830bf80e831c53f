#include "Tovrask.Bravadon.Views/Armies/ChampionPanelPositionerUiView.h"

#include "Host.Qt/Scene/Stage.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

double ChampionCardTransformerComponent::GetNormalizedDragPosition(Host::Vector2 screenPosition) const
{
    const QQuickItem& area = *transformationPoint;
    const double top = Host::Stage::Current().Screen().PointOf(area, {}).y;
    const double bottom = Host::Stage::Current().Screen().PointOf(area, {0, area.height()}).y;
    const double start = std::lerp(bottom, top, bottomOffset);
    return (screenPosition.y - start) / (top - start);
}

double ChampionCardTransformerComponent::GetCardScale(double normalizedPosition) const
{
    return std::lerp(1, smallestScale, std::clamp(normalizedPosition, 0., 1.));
}

void ChampionPanelPositionerUiView::OnCreated()
{
    scroller->OnChampionBeginDrag.Add([this](const ChampionCardUiView& card, const Host::PointerDrag& drag)
        { OnBeginDragged.Raise(drag, card.ChampionId(), card.ChampionLevel()); });
    scroller->OnChampionDrag.Add([this](const Host::PointerDrag& drag) { OnDragged.Raise(drag); });
    scroller->OnChampionEndDrag.Add([this](const Host::PointerDrag& drag) { OnEndDragged.Raise(drag); });
}

void ChampionPanelPositionerUiView::StartDrag(const DragInfo& dragInfo, Host::Vector2)
{
    if (dragInfo->DragSource == ChampionDragSource::Ui || scroller->GetChampionCard(dragInfo->ChampionId))
    {
        dragInfo->UiView = PlayWobbleAnimationOnCard(*dragInfo);
        return;
    }

    // The champion's card is out of view, so it can only wobble after the panel has scrolled to it.
    const Host::ScenePointer<ChampionPanelPositionerUiView> self = this; // null if the screen is closed in the meantime
    scroller->ScrollToChampion(dragInfo->ChampionId,
        [self, dragInfo]
        {
            if (self && dragInfo->DragActive)
                dragInfo->UiView = self->PlayWobbleAnimationOnCard(*dragInfo);
        });
}

// Returns the card, or null if the card is not visible.
ChampionCardUiView* ChampionPanelPositionerUiView::PlayWobbleAnimationOnCard(const ChampionDragInfo& dragInfo) const
{
    ChampionCardUiView* card = scroller->GetChampionCard(dragInfo.ChampionId);
    if (!card)
        return nullptr;

    if (dragInfo.DragSource == ChampionDragSource::World)
        card->Effects().PlayWobbleLoopAnimation();
    else
        card->Effects().PlayWobbleLoopWithIntroAnimation();
    return card;
}

ChampionDragSwitch ChampionPanelPositionerUiView::GetSwitchAction(
    const DragInfo& dragInfo, Host::Vector2 screenPosition) const
{
    if (DragOnlyWorldViewChampions)
        return ChampionDragSwitch::None;

    const double position = cardTransformer->GetNormalizedDragPosition(screenPosition);
    if (position > 1 && dragInfo->State == ChampionDragSource::Ui)
        return ChampionDragSwitch::FromUiToWorld;
    if (position < 1 && dragInfo->State == ChampionDragSource::World)
        return ChampionDragSwitch::FromWorldToUi;
    return ChampionDragSwitch::None;
}

void ChampionPanelPositionerUiView::SwitchFromUiToWorld(const DragInfo& dragInfo, Host::Vector2)
{
    if (dragInfo->UiView)
        dragInfo->UiView->ResetPosition();
}

void ChampionPanelPositionerUiView::UpdatePosition(const DragInfo& dragInfo, Host::Vector2 screenPosition)
{
    if (dragInfo->UiView && dragInfo->UiView->ChampionId() != dragInfo->ChampionId)
    {
        // Another finger has scrolled the panel, and this view now shows another champion's card.
        EndDrag(dragInfo);
        dragInfo->UiView = nullptr;
        StartDrag(dragInfo, screenPosition);
    }
    if (!dragInfo->UiView) // The card is not visible.
        return;

    const double position = cardTransformer->GetNormalizedDragPosition(screenPosition);
    dragInfo->UiView->DragTo(*canvas, screenPosition, cardTransformer->GetCardScale(position));
}

void ChampionPanelPositionerUiView::EndDrag(const DragInfo& dragInfo)
{
    if (!dragInfo->UiView)
        return;

    dragInfo->UiView->ResetPosition();
    dragInfo->UiView->Effects().Stop();
}

}
