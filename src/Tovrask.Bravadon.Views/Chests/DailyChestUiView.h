#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"

namespace Tovrask::Bravadon::Views
{

// The daily chest after a battle: points fly into it, one by one.
class DailyChestUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int flyingPoints MEMBER flyingPoints NOTIFY flyingPointsChanged)

public:
    Event<> OnPointsFlyAnimationFinished; // raised for each point
    Event<> OnAddPointsAnimationFinished;

    Views::CountdownTimerUiView& CountdownTimerUiView() const { return *countdownTimerUiView; }

    void SetUp(const AssetReference& chestSprite);
    void SetChestCharges(int charges, int total);
    void SetCooldownVisible(bool isOnCooldown);
    void PlayBattleOverTimeline(int points); // Also activates the view. With 0 points, nothing flies into the chest.

public Q_SLOTS: // called by the timelines
    void PointsFlyAnimDone(int pointNumber);
    void FireAddPointsAnimationFinished() { OnAddPointsAnimationFinished.Raise(); }

Q_SIGNALS:
    void flyingPointsChanged();

protected:
    void OnCreated() override;

private:
    HOST_PART(ImageComponent, chestImage)
    HOST_PART(SceneObject, pointsPanel)
    HOST_PART(ImageComponent, pointsFill)
    HOST_PART(TextComponent, pointCounterText)
    HOST_PART(SceneObject, chargedMarker)
    HOST_PART(SceneObject, cooldownPanel)
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    HOST_PART(Director, battleOverDirector)
    HOST_PART(Director, pointAddedDirector)
    int flyingPoints = 0;
};

}
