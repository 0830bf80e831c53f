#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Onboarding/Dimming.h"

namespace Tovrask::Bravadon::Views
{

enum class TournamentUiViewBlockType
{
    Nothing = 0,
    TopBar = 1,
    Sides = 4,
    BottomBar = 16,
    Everything = 1024,
};

// Lies above the board and its bars. For a lesson, it can dim them, and block touches on parts that do not belong to
// the lesson.
class TournamentTutorialUiView : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT
    // The time until the hand appears, in seconds, for each kind of hint.
    Q_PROPERTY(float championDragHintDelay MEMBER ChampionDragHintDelay)
    Q_PROPERTY(
        // One delay for each stage. The last delay also applies to all later stages.
        QList<float> battleButtonHintDelays MEMBER battleButtonHintDelays)
    Q_PROPERTY(float upgradeHeroButtonHintDelay MEMBER UpgradeHeroButtonHintDelay)
    Q_PROPERTY(float synergyTooltipHintDelay MEMBER SynergyTooltipHintDelay)

public:
    using CanvasComponent::CanvasComponent;

    float ChampionDragHintDelay = 1;
    float UpgradeHeroButtonHintDelay = 2;
    float SynergyTooltipHintDelay = 1;
    float GetBattleButtonHintDelay(int stage) const;

    void SetTouchBlockType(TournamentUiViewBlockType type);
    void SetDimmed(bool dimmed);
    TutorialOverlayMeshComponent& OverlayMesh() const { return *overlayMesh; }

private:
    HOST_PART(SceneObject, invisibleRaycastTop)
    HOST_PART(SceneObject, invisibleRaycastSides)
    HOST_PART(SceneObject, invisibleRaycastBottom)
    HOST_PART(SceneObject, invisibleRaycastFull)
    HOST_PART(Director, dimIntroTimeline)
    HOST_PART(Director, dimOutroTimeline)
    VIEW_PART(TutorialOverlayMeshComponent, overlayMesh)
    QList<float> battleButtonHintDelays{1};
    bool isDimmed = false;
};

}
