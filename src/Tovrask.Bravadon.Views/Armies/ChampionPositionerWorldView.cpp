#include "Tovrask.Bravadon.Views/Armies/ChampionPositionerWorldView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/World/Camera.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Effects/BezierLineComponent.h"
#include "Tovrask.Pooling/InstanceProvider.h"

namespace Tovrask::Bravadon::Views
{

void ChampionPositionerWorldView::OnCreated()
{
    area->OnClicked.Add(
        [this](Host::Vector2 point)
        {
            lastClickPosition = point; // The detector does not pass the point to its events.
            doubleClickDetector->HandleClick();
        });
    doubleClickDetector->OnSingleClick.Add([this] { OnSingleClick.Raise(lastClickPosition); });
    doubleClickDetector->OnDoubleClick.Add([this] { OnDoubleClick.Raise(lastClickPosition); });
}

// Shows the figure only if the drag starts on the board. A card becomes a figure later, when it reaches the board.
void ChampionPositionerWorldView::StartDrag(const DragInfo& dragInfo, Host::Vector2 screenPosition)
{
    SetDoubleClickDetectorEnabled(false);
    if (dragInfo->DragSource == ChampionDragSource::World)
        ShowFigure(dragInfo, screenPosition);
}

void ChampionPositionerWorldView::SwitchFromUiToWorld(const DragInfo& dragInfo, Host::Vector2 screenPosition)
{
    ShowFigure(dragInfo, screenPosition);
}

void ChampionPositionerWorldView::SwitchFromWorldToUi(const DragInfo& dragInfo, Host::Vector2)
{
    RemoveSynergyLines();
    HideFigure(dragInfo);
}

void ChampionPositionerWorldView::RemoveSynergyLines()
{
    for (SceneObject* line : synergyLines)
        line->Destroy();
    synergyLines.clear();
}

void ChampionPositionerWorldView::HideFigure(const DragInfo& dragInfo)
{
    if (!dragInfo->WorldView || !dragInfo->WorldView->IsActive())
        return;

    dragInfo->WorldView->SetActive(false);
    OnChampionVisibilityChanged.Raise(false);
}

void ChampionPositionerWorldView::AddSynergyLine(Host::WorldObject& end, QColor color)
{
    auto& line = Host::LoadView<BezierLineComponent>(*synergyLinePrefab, *this);
    line.color = color.lighter(130); // in percent of the colour's brightness
    line.startPoint = hand;
    line.endPoint = &end;
    synergyLines.push_back(&line);
}

// Returns null if the pool has no figure left.
ChampionWorldViewBase* ChampionPositionerWorldView::TakeFigure(const ChampionDragInfo& dragInfo)
{
    auto* figure =
        Need(instanceProvider).GetInstance<ChampionWorldViewBase>(Need(dragInfo.ViewConfig).championWorldViewRef);
    if (figure)
    {
        figure->SetCharacter(dragInfo.ChampionId);
        figure->SetParent(hand, Host::Placement::KeepLocal);
    }
    return figure;
}

void ChampionPositionerWorldView::ShowFigure(const DragInfo& dragInfo, Host::Vector2 screenPosition)
{
    if (!dragInfo->WorldView)
        dragInfo->WorldView = TakeFigure(*dragInfo);
    if (!dragInfo->WorldView)
        return; // Without a figure, the tiles still show where the champion goes.

    dragInfo->WorldView->SetActive(true);
    dragInfo->WorldView->RotateTowardsCamera();
    dragInfo->WorldView->RagdollFxPlayer().PlayIdleAnimation();
    UpdatePosition(dragInfo, screenPosition);
    OnChampionVisibilityChanged.Raise(true);
}

void ChampionPositionerWorldView::UpdatePosition(const DragInfo& dragInfo, Host::Vector2 screenPosition)
{
    if (const Host::Camera* camera = Host::Camera::Current())
        hand->SetPosition(camera->ScreenToGround(screenPosition + dragInfo->Grip) + Host::FromQt(dragOffset));
}

void ChampionPositionerWorldView::EndDrag(const DragInfo& dragInfo)
{
    RemoveSynergyLines();
    HideFigure(dragInfo);
    if (ChampionWorldViewBase* figure = dragInfo->WorldView.Get())
    {
        dragInfo->WorldView = nullptr;
        Need(instanceProvider).ReleaseInstance(*figure);
    }
    SetDoubleClickDetectorEnabled(true);
}

}
