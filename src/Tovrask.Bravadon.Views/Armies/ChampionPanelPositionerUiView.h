#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionDragHandler.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelScrollerUiView.h"

namespace Tovrask::Bravadon::Views
{

// Calculates where a dragged card is between the panel and the board, and the size of the card at this position.
class ChampionCardTransformerComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    // A dragged card begins to shrink at this height of the item transformationPoint: 0 is the lower edge, 1 the upper
    // edge.
    Q_PROPERTY(double bottomOffset MEMBER bottomOffset)
    Q_PROPERTY(double smallestScale MEMBER smallestScale)

public:
    using SceneObject::SceneObject;

    // Returns a value greater than 1 if the position is over the board.
    double GetNormalizedDragPosition(Host::Vector2 screenPosition) const;
    double GetCardScale(double normalizedPosition) const;

private:
    PART(QQuickItem, transformationPoint) // A dragged card shrinks on its way over this item.
    double bottomOffset = 0.5;
    double smallestScale = 0.5;
};

// Moves the card of a dragged champion. While the champion is over the board, its card stays in the panel and wobbles
// there.
class ChampionPanelPositionerUiView : public Host::SceneObject, public IChampionPositionerUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    bool DragOnlyWorldViewChampions = false; // If true, champions neither leave the panel nor return to it.

    void StartDrag(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    ChampionDragSwitch GetSwitchAction(const DragInfo& dragInfo, Host::Vector2 screenPosition) const override;
    void SwitchFromUiToWorld(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    void SwitchFromWorldToUi(const DragInfo&, Host::Vector2) override {}
    void UpdatePosition(const DragInfo& dragInfo, Host::Vector2 screenPosition) override;
    void EndDrag(const DragInfo& dragInfo) override;

protected:
    void OnCreated() override;

private:
    ChampionCardUiView* PlayWobbleAnimationOnCard(const ChampionDragInfo& dragInfo) const;

    VIEW_PART(ChampionCardTransformerComponent, cardTransformer)
    VIEW_PART(ChampionPanelScrollerUiView, scroller)
    PART(QQuickItem, canvas) // Dragged cards move on this item.
};

}
