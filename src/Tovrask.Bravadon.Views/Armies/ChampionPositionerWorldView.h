#pragma once

#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionDragHandler.h"
#include "Tovrask.Bravadon.Views/Controls/DoubleClickDetectorComponent.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Pooling
{
class InstanceProvider;
}

namespace Tovrask::Bravadon::Views
{

// Shows on the board how a champion is dragged. Takes touches on the board and shows the figure that follows the
// finger.
class ChampionPositionerWorldView : public Host::SceneObject, public Host::IDragHandler, public IChampionPositionerView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVector3D dragOffset MEMBER dragOffset) // offset of the figure from its point on the ground, in tiles

public:
    using SceneObject::SceneObject;

    Event<Host::Vector2> OnSingleClick; // with the screen point
    Event<Host::Vector2> OnDoubleClick;
    Event<bool> OnChampionVisibilityChanged; // true when the figure appears over the board, false when it disappears

    void SetInstanceProvider(Pooling::InstanceProvider& provider) { instanceProvider = &provider; }
    void SetDoubleClickDetectorEnabled(bool isEnabled) { doubleClickDetector->SetActive(isEnabled); }

    // Adds a line from the dragged figure to `end`. The line disappears together with the figure.
    void AddSynergyLine(Host::WorldObject& end, QColor color);

    void StartDrag(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    void SwitchFromUiToWorld(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    void SwitchFromWorldToUi(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    void UpdatePosition(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    void EndDrag(const DragInfo& dragInfo) override;

    void HandleBeginDrag(const Host::PointerDrag& drag) override { OnBeginDragged.Raise(drag, "", -1); }
    void HandleDrag(const Host::PointerDrag& drag) override { OnDragged.Raise(drag); }
    void HandleEndDrag(const Host::PointerDrag& drag) override { OnEndDragged.Raise(drag); }

protected:
    void OnCreated() override;

private:
    void ShowFigure(const DragInfo& dragInfo, Host::Vector2 screenPosition);
    void HideFigure(const DragInfo& dragInfo);
    ChampionWorldViewBase* TakeFigure(const ChampionDragInfo& dragInfo);
    void RemoveSynergyLines();

    HOST_PART(PointerArea, area)
    HOST_PART(WorldObject, hand) // the parent of the dragged figure
    QVector3D dragOffset;
    PART(QQmlComponent, synergyLinePrefab) // a BezierLineComponent
    VIEW_PART(DoubleClickDetectorComponent, doubleClickDetector)
    Pooling::InstanceProvider* instanceProvider = nullptr;
    Host::Vector2 lastClickPosition;
    std::vector<SceneObject*> synergyLines;
};

}
