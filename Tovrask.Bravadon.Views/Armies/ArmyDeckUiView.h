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

// The button of a stored army.
class ArmyDeckCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* selectButton MEMBER selectButton REQUIRED)
    Q_PROPERTY(Host::Director* lockedTooltipTimeline MEMBER lockedTooltipTimeline REQUIRED)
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

    ButtonComponent* selectButton = nullptr;
    Host::Director* lockedTooltipTimeline = nullptr;
    ArmyDeckCellData currentData;
};

// The armies that the player has stored.
class ArmyDeckUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* cellPrefab MEMBER cellPrefab REQUIRED) // an ArmyDeckCellUiView
    Q_PROPERTY(QQuickItem* cellsHolder MEMBER cellsHolder REQUIRED)

public:
    using SceneObject::SceneObject;

    Event<int> OnCellClicked; // with the place in the list

    void Reload(const std::vector<ArmyDeckCellData>& data);
    void PlayLockedTooltip(int index); // and no other

private:
    QQmlComponent* cellPrefab = nullptr;
    QQuickItem* cellsHolder = nullptr;
    std::vector<ArmyDeckCellUiView*> cells;
};

}
