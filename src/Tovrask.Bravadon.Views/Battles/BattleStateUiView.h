#pragma once

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleHeaderUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleIconListUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOvertimeUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattlePassSpeedUpPanelUiView.h"
#include "Tovrask.Bravadon.Views/Diagnostics/AverageFpsComponent.h"
#include "Tovrask.Bravadon.Views/Events/ZombieApocalypseUiViews.h"
#include "Tovrask.Bravadon.Views/Onboarding/BattleTutorialOverlayUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The screen above a running battle.
class BattleStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    // The game mode's header is placed here.
    Host::SceneObject& HeaderPlace() const { return *battleHeaderParent; }
    void SetHeader(Views::BattleHeaderUiView& header) { battleHeaderUiView = &header; }
    Views::BattleHeaderUiView& BattleHeaderUiView() const { return Need(battleHeaderUiView); }

    BattleIconListUiView& ArtifactPanelUiView() const { return *artifactPanelUiView; }
    BattleIconListUiView& SynergyPanelUiView() const { return *synergyPanelUiView; }
    ZombieApocalypseBattleUiView& ShowZombieApocalypseHeader() // replaces the usual header
    {
        zombieApocalypseBattleUiView->SetActive(true);
        return *zombieApocalypseBattleUiView;
    }
    float AverageFps() const { return averageFpsComponent->AverageFps(); }
    Views::BattleOvertimeUiView& BattleOvertimeUiView() const { return *battleOvertimeUiView; }
    BattlePassSpeedUpPanelUiView& SpeedUpPanelUiView() const { return *speedUpPanelUiView; }

    void PlaySlowMotionTimeline() { slowmotionTimeline->PlayFromStart(); }

    BattleTutorialOverlayUiView& InstantiateTutorialOverlay()
    {
        return Host::LoadView<BattleTutorialOverlayUiView>(*battleTutorialOverlayUiViewPrefab, *this);
    }

private:
    PART(QQmlComponent, battleTutorialOverlayUiViewPrefab)
    HOST_PART(Director, slowmotionTimeline)
    HOST_PART(SceneObject, battleHeaderParent)
    OPTIONAL_VIEW_PART(BattleHeaderUiView, battleHeaderUiView)
    VIEW_PART(BattleIconListUiView, artifactPanelUiView)
    VIEW_PART(BattleIconListUiView, synergyPanelUiView)
    VIEW_PART(ZombieApocalypseBattleUiView, zombieApocalypseBattleUiView)
    VIEW_PART(AverageFpsComponent, averageFpsComponent)
    VIEW_PART(BattleOvertimeUiView, battleOvertimeUiView)
    VIEW_PART(BattlePassSpeedUpPanelUiView, speedUpPanelUiView)
};

}
