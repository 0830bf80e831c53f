#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionDragHandler.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelScrollerUiView.h"

namespace Tovrask::Bravadon::Views
{

// Tells where the panel ends for a finger, and how small a card has become on its way there.
class ChampionCardTransformerComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double bottomOffset MEMBER bottomOffset) // Below this share of transformationPoint, a card stays large.
    Q_PROPERTY(double smallestScale MEMBER smallestScale)

public:
    using SceneObject::SceneObject;

    double GetNormalizedDragPosition(Host::Vector2 screenPosition) const; // above 1: over the board
    double GetCardScale(double normalizedPosition) const;

private:
    PART(QQuickItem, transformationPoint) // The card changes on its way over this item.
    double bottomOffset = 0.5;
    double smallestScale = 0.5;
};

// The panel's side of a champion's drag: moves its card, and shows where it belongs while it is over the board.
class ChampionPanelPositionerUiView : public Host::SceneObject, public IChampionPositionerUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    bool DragOnlyWorldViewChampions = false; // Nobody leaves the panel or returns to it.

    void StartDrag(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    ChampionDragSwitch GetSwitchAction(const DragInfo& dragInfo, Host::Vector2 screenPosition) const override;
    void SwitchFromUiToWorld(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    void SwitchFromWorldToUi(const DragInfo&, Host::Vector2) override {}
    void UpdatePosition(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    void EndDrag(const DragInfo& dragInfo) override;

protected:
    void OnCreated() override;

private:
    void PlayWobbleAnimationOnCard(const DragInfo& dragInfo) const;

    VIEW_PART(ChampionCardTransformerComponent, cardTransformer)
    VIEW_PART(ChampionPanelScrollerUiView, scroller)
    PART(QQuickItem, canvas) // on which the card moves
};

}
