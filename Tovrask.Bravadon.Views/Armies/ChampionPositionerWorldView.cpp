#include "Tovrask.Bravadon.Views/Armies/ChampionPositionerWorldView.h"

#include "Host.Qt/World/Camera.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Pooling/InstanceProvider.h"

namespace Tovrask::Bravadon::Views
{

void ChampionPositionerWorldView::OnCreated()
{
    area->OnClicked.Add(
        [this](Host::Vector2 point)
        {
            lastClickPosition = point;
            doubleClickDetector->HandleClick();
        });
    doubleClickDetector->OnSingleClick.Add([this] { OnSingleClick.Raise(lastClickPosition); });
    doubleClickDetector->OnDoubleClick.Add([this] { OnDoubleClick.Raise(lastClickPosition); });
}

// A card becomes a figure only when it reaches the board.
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
    if (!dragInfo->WorldView)
        return;

    dragInfo->WorldView->SetActive(false);
    OnChampionVisibilityChanged.Raise(dragInfo->WorldView.Get(), false);
}

void ChampionPositionerWorldView::ShowFigure(const DragInfo& dragInfo, Host::Vector2 screenPosition)
{
    if (!dragInfo->WorldView)
    {
        auto* figure =
            Need(instanceProvider).GetInstance<ChampionWorldViewBase>(Need(dragInfo->ViewConfig).championWorldViewRef);
        if (!figure)
            return; // The pool has none left: the tiles still tell where it goes.

        figure->SetCharacter(dragInfo->ChampionId);
        figure->SetParent(hand, Host::Placement::KeepLocal);
        dragInfo->WorldView = figure;
    }
    dragInfo->WorldView->SetActive(true);
    dragInfo->WorldView->RotateTowardsCamera();
    dragInfo->WorldView->RagdollFxPlayer().PlayIdleAnimation();
    UpdatePosition(dragInfo, screenPosition);
    OnChampionVisibilityChanged.Raise(dragInfo->WorldView.Get(), true);
}

void ChampionPositionerWorldView::UpdatePosition(const DragInfo&, Host::Vector2 screenPosition)
{
    if (const Host::Camera* camera = Host::Camera::Current())
        hand->SetPosition(
            camera->ScreenToGround(screenPosition) + Host::Vector3{dragOffset.x(), dragOffset.y(), dragOffset.z()});
}

void ChampionPositionerWorldView::EndDrag(const DragInfo& dragInfo)
{
    if (dragInfo->WorldView)
    {
        OnChampionVisibilityChanged.Raise(dragInfo->WorldView.Get(), false);
        Need(instanceProvider).ReleaseInstance(*std::exchange(dragInfo->WorldView, {}).Get());
    }
    SetDoubleClickDetectorEnabled(true);
}

}
