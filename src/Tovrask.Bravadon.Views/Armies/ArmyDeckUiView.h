#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

struct ArmyDeckCellData
{
    int Index = 0;
    std::string DeckName;
    bool IsActive = false;
    bool IsLocked = false;
};

// The button of one saved army.
class ArmyDeckCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isInUse READ IsInUse NOTIFY dataChanged)
    Q_PROPERTY(bool isLocked READ IsLocked NOTIFY dataChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnClicked() { return selectButton->OnClicked; }
    void SetData(const ArmyDeckCellData& data)
    {
        currentData = data;
        selectButton->SetText(data.DeckName);
        Q_EMIT dataChanged();
    }
    void PlayLockedTooltip() { lockedTooltipTimeline->PlayFromStart(); }
    void StopLockedTooltip() { lockedTooltipTimeline->Stop(); }

Q_SIGNALS:
    void dataChanged();

private:
    bool IsInUse() const { return currentData.IsActive && !currentData.IsLocked; }
    bool IsLocked() const { return currentData.IsLocked; }

    VIEW_PART(ButtonComponent, selectButton)
    HOST_PART(Director, lockedTooltipTimeline)
    ArmyDeckCellData currentData;
};

// The buttons of the saved armies between which the player can switch. Some may be locked.
class ArmyDeckUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<int> OnCellClicked; // with the index of the cell

    void Reload(const std::vector<ArmyDeckCellData>& data);
    void PlayLockedTooltip(int index); // hides the tooltips of other cells

private:
    PART(QQmlComponent, cellPrefab) // an ArmyDeckCellUiView
    PART(QQuickItem, cellsHolder)
    std::vector<ArmyDeckCellUiView*> cells;
};

}
