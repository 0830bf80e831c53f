#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionFilterUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelPositionerUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPositionerWorldView.h"

namespace Tovrask::Bravadon::Views
{

// The strip of champion cards with its filter, and the touch area on the board above it.
class ChampionPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    ChampionPanelScrollerUiView& Scroller() const { return *scroller; }
    ChampionPanelPositionerUiView& PositionerUiView() const { return *positionerUiView; }
    ChampionPositionerWorldView& PositionerWorldView() const { return *positionerWorldView; }
    ChampionFilterUiView& Filter() const { return *filter; }
    // Returns an item at the right edge of the panel. Its position is used for a champion whose card is not visible.
    Host::SceneObject& SideIndicator() const { return *sideIndicator; }

    // Hides the cards, but the board still reacts to touches.
    void HideCards()
    {
        setProperty("hasCards", false);
        filter->SetActive(false);
    }

    void PlayOnChampionPlacedTimeline() { championPlacedTimeline->PlayFromStart(); }
    void PlayOnChampionDragStartedTimeline() { championDragStartedTimeline->PlayFromStart(); }

private:
    HOST_PART(SceneObject, sideIndicator)
    VIEW_PART(ChampionPanelScrollerUiView, scroller)
    VIEW_PART(ChampionPanelPositionerUiView, positionerUiView)
    VIEW_PART(ChampionPositionerWorldView, positionerWorldView)
    VIEW_PART(ChampionFilterUiView, filter)
    HOST_PART(Director, championPlacedTimeline)
    HOST_PART(Director, championDragStartedTimeline)
};

}
