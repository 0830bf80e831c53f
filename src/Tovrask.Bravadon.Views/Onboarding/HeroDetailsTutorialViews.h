#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Onboarding/Dimming.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialCanvasComponent.h"
#include "Tovrask.Bravadon.Views/Rewards/FreeHeroDuplicateUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

// Views for a lesson in a hero's details, in which the player gets the cards for a first upgrade.
// No screen uses this lesson.

namespace Tovrask::Bravadon::Views
{

// Lifts the buttons of the details above the dimming, and lets the gift fly into the bar that counts the cards.
class HeroDetailsTutorialUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QPointF flightStart MEMBER flightStart NOTIFY flightChanged)
    Q_PROPERTY(QPointF flightEnd MEMBER flightEnd NOTIFY flightChanged)

public:
    Event<> OnCollectedRewardTimeLineFinishes;
    Event<> OnUpgradeSequenceFinished;
    Event<> OnTutorialProgress;

    void Init(Host::SceneObject& exit, Host::SceneObject& upgrade, std::function<void()> playProgressBarUpgrade);
    void BringUpgradeButtonToFront() { BringToFront(upgradeCanvas, Need(upgradeButton.Get())); }
    void SendUpgradeButtonToBack() { upgradeCanvas.SendToBack(); }
    void SetExitButtonToFront();
    void ShowRewardCollected(const AssetReference& heroIcon, QPointF start, QPointF end);
    void PlayTutorialUpgradeHeroEffects() { upgradeTimeline->PlayFromStart(); }

    Q_INVOKABLE void OnTutorialProgressSignalReceived() { OnTutorialProgress.Raise(); }
    Q_INVOKABLE void OnFillHeroUpgradeBarSignal() { OnCollectedRewardTimeLineFinishes.Raise(); }
    Q_INVOKABLE void OnCollectFreeDuplicatesSignal();

Q_SIGNALS:
    void flightChanged();

private:
    void BringToFront(TutorialCanvasComponent& canvas, Host::SceneObject& button) const;

    HOST_PART(ImageComponent, collectedRewardImage)
    HOST_PART(Director, collectedRewardTimeline)
    HOST_PART(Director, upgradeTimeline)
    QPointF flightStart;
    QPointF flightEnd;
    Host::ScenePointer<Host::SceneObject> exitButton;
    Host::ScenePointer<Host::SceneObject> upgradeButton;
    std::function<void()> onCollected;
    TutorialCanvasComponent exitCanvas;
    TutorialCanvasComponent upgradeCanvas;
};

// Shows two pages above the details: the gift of cards, and the message that the army has grown.
class HeroDetailsTutorialOverlayUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    TutorialOverlayMeshComponent& OverlayMesh() const { return *overlayMesh; }

    void SetUiViewVisibility(bool isVisible);
    void SetTutorialOverlayMeshVisibility(bool isVisible) { overlayMesh->SetActive(isVisible); }
    void EnableBackground(bool isEnabled) { background->SetActive(isEnabled); }
    void PresentFreeHeroDuplicatesScreen(const Data::IRewardViewData& cards);
    void PresentHeroMoreUnitsScreen();

private:
    VIEW_PART(FreeHeroDuplicateUiView, freeHeroCards)
    HOST_PART(SceneObject, heroMoreUnitsScreen)
    HOST_PART(SceneObject, background)
    HOST_PART(SceneObject, pages)
    VIEW_PART(TutorialOverlayMeshComponent, overlayMesh)
    HOST_PART(Director, tapToContinueTimeline)
};

}
