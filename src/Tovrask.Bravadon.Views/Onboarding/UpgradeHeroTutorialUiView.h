#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialCanvasComponent.h"

namespace Tovrask::Bravadon::Views
{

class ChampionPlaceLimitUiView;
class HeroWorldView;

// A lesson for the board in two steps. First, the caller highlights the size of the army. After a tap, the hero is
// highlighted. No screen uses this lesson.
class UpgradeHeroTutorialUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<> ChampionPlaceLimitClickedAction; // raised when a tap ends the first step

    void Init(Host::SceneObject& heroIcon, ChampionPlaceLimitUiView& placeLimit, HeroWorldView& heroInWorld);
    void SetVisible(bool isVisible);
    void RevertChanges() { transitionOutTimeline->PlayFromStart(); }
    void SetArmyLimitHighlight(bool isHighlighted);
    void SetHeroHighlight(bool isHighlighted);
    void PlayChampionPlacedLimitTimelines();

private:
    void Continue();

    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(Director, transitionInTimeline)
    HOST_PART(Director, heroButtonTutorialTimeline)
    HOST_PART(Director, transitionOutTimeline)
    Host::ScenePointer<Host::SceneObject> heroIconView;
    Host::ScenePointer<ChampionPlaceLimitUiView> placeLimitView;
    Host::ScenePointer<HeroWorldView> heroWorldView;
    TutorialCanvasComponent heroCanvas;
    TutorialCanvasComponent limitCanvas;
    Subscription continueSubscription;
};

}
