#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionFilterUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelPositionerUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPositionerWorldView.h"

namespace Tovrask::Bravadon::Views
{

// The strip of champion cards, with all that a board above it needs.
class ChampionPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::SceneObject* sideIndicator MEMBER sideIndicator REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ChampionPanelScrollerUiView* scroller MEMBER scroller REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::ChampionPanelPositionerUiView* positionerUiView MEMBER positionerUiView REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::ChampionPositionerWorldView* positionerWorldView MEMBER positionerWorldView REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ChampionFilterUiView* filter MEMBER filter REQUIRED)
    Q_PROPERTY(Host::Director* championPlacedTimeline MEMBER championPlacedTimeline REQUIRED)
    Q_PROPERTY(Host::Director* championDragStartedTimeline MEMBER championDragStartedTimeline REQUIRED)

public:
    using SceneObject::SceneObject;

    ChampionPanelScrollerUiView& Scroller() const { return *scroller; }
    ChampionPanelPositionerUiView& PositionerUiView() const { return *positionerUiView; }
    ChampionPositionerWorldView& PositionerWorldView() const { return *positionerWorldView; }
    ChampionFilterUiView& Filter() const { return *filter; }
    Host::SceneObject& SideIndicator() const { return *sideIndicator; } // stands for cards that are not in sight

    void PlayOnChampionPlacedTimeline() { championPlacedTimeline->PlayFromStart(); }
    void PlayOnChampionDragStartedTimeline() { championDragStartedTimeline->PlayFromStart(); }

private:
    Host::SceneObject* sideIndicator = nullptr;
    ChampionPanelScrollerUiView* scroller = nullptr;
    ChampionPanelPositionerUiView* positionerUiView = nullptr;
    ChampionPositionerWorldView* positionerWorldView = nullptr;
    ChampionFilterUiView* filter = nullptr;
    Host::Director* championPlacedTimeline = nullptr;
    Host::Director* championDragStartedTimeline = nullptr;
};

}
