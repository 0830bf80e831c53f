#include "Tovrask.Bravadon.Views/Armies/ChampionDragHandler.h"

namespace Tovrask::Bravadon::Views
{

ChampionDragHandlerComponent::ChampionDragHandlerComponent(
    IChampionPositionerUiView& uiView, IChampionPositionerView& worldView)
    : uiView(uiView), worldView(worldView)
{
    ListenTo(uiView, ChampionDragSource::Ui);
    ListenTo(worldView, ChampionDragSource::World);
}

void ChampionDragHandlerComponent::ListenTo(IChampionPositionerView& view, ChampionDragSource source)
{
    subscriptions.push_back(view.OnBeginDragged.Subscribe(
        [this, source](const Host::PointerDrag& drag, const std::string& championId, int level)
        { HandleBeginDrag(drag, championId, level, source); }));
    subscriptions.push_back(view.OnDragged.Subscribe(
        [this](const Host::PointerDrag& drag)
        {
            if (drag.finger == finger)
                HandleDrag(drag.point);
        }));
    subscriptions.push_back(view.OnEndDragged.Subscribe(
        [this](const Host::PointerDrag& drag)
        {
            if (drag.finger == finger)
                HandleEndDrag(drag.point);
        }));
}

void ChampionDragHandlerComponent::HandleBeginDrag(
    const Host::PointerDrag& drag, const std::string& championId, int level, ChampionDragSource source)
{
    if (!canDrag || finger) // Only one finger can drag a champion.
        return;

    finger = drag.finger;
    OnBeginDrag.Raise(championId, level, drag.pressedAt, source);
}

void ChampionDragHandlerComponent::HandleEndDrag(Host::Vector2 screenPosition)
{
    finger.reset();
    const Host::Vector2 aimedPoint = GetAimedPoint(screenPosition); // needs currentDragInfo, which EndDrag clears
    EndDrag();
    OnEndDrag.Raise(aimedPoint);
}

bool ChampionDragHandlerComponent::IsDraggingChampionWithState(
    std::string_view championId, ChampionDragSource state) const
{
    return currentDragInfo && currentDragInfo->ChampionId == championId && currentDragInfo->State == state;
}

void ChampionDragHandlerComponent::StartDrag(const std::string& championId,
    const Config::ChampionViewConfig& viewConfig, Host::Vector2 screenPosition, ChampionDragSource source,
    Host::Vector2 grip)
{
    if (!canDrag)
        return;

    currentDragInfo = std::make_shared<ChampionDragInfo>();
    currentDragInfo->ChampionId = championId;
    currentDragInfo->ViewConfig = &viewConfig;
    currentDragInfo->DragSource = source;
    currentDragInfo->State = source;
    currentDragInfo->Grip = grip;
    uiView.StartDrag(currentDragInfo, screenPosition);
    worldView.StartDrag(currentDragInfo, screenPosition);
}

// Some players move the champion's feet to a tile, others move the finger there. The point half-way between the feet
// and the finger lies on the right tile in both cases.
Host::Vector2 ChampionDragHandlerComponent::GetAimedPoint(Host::Vector2 screenPosition) const
{
    return currentDragInfo ? screenPosition + currentDragInfo->Grip * 0.5f : screenPosition;
}

void ChampionDragHandlerComponent::HandleDrag(Host::Vector2 screenPosition)
{
    if (!canDrag || !currentDragInfo)
        return;

    SwitchState(uiView.GetSwitchAction(currentDragInfo, screenPosition), screenPosition);
    IChampionPositionerView& shown = currentDragInfo->State == ChampionDragSource::World ? worldView : uiView;
    shown.UpdatePosition(currentDragInfo, screenPosition);
    OnDrag.Raise(GetAimedPoint(screenPosition));
}

void ChampionDragHandlerComponent::SwitchState(ChampionDragSwitch action, Host::Vector2 screenPosition)
{
    if (action == ChampionDragSwitch::None)
        return;

    const ChampionDragSource previousState = currentDragInfo->State;
    if (action == ChampionDragSwitch::FromUiToWorld)
    {
        uiView.SwitchFromUiToWorld(currentDragInfo, screenPosition);
        worldView.SwitchFromUiToWorld(currentDragInfo, screenPosition);
        currentDragInfo->State = ChampionDragSource::World;
    }
    else
    {
        uiView.SwitchFromWorldToUi(currentDragInfo, screenPosition);
        worldView.SwitchFromWorldToUi(currentDragInfo, screenPosition);
        currentDragInfo->State = ChampionDragSource::Ui;
    }
    OnDragStateChanged.Raise(previousState);
}

void ChampionDragHandlerComponent::EndDrag()
{
    if (!currentDragInfo)
        return;

    worldView.EndDrag(currentDragInfo);
    uiView.EndDrag(currentDragInfo);
    currentDragInfo->DragActive = false; // The panel may still refer to this object while it scrolls.
    currentDragInfo.reset();
}

}
