#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// The place of one champion in a synergy.
class SynergyTierUnitUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color READ Color NOTIFY lookChanged)
    Q_PROPERTY(bool hasGapBefore READ HasGapBefore NOTIFY lookChanged) // The gap separates two tiers.

public:
    using SceneObject::SceneObject;

    void Init(QColor newColor, bool needsGapBefore);
    void SetActiveStatus(bool isActive) { activeTierUnitImage->SetActive(isActive); }
    void SetPotentialActiveStatus(bool isPotential);

    Event<> OnActivationEnded;
    void PlayActivatedTimeline(Host::Vector2 fromScreenPosition);
    void CancelActivatedTimelinePlaying() { activatedTimeline->TryStop(); }

Q_SIGNALS:
    void lookChanged();

protected:
    void OnCreated() override
    {
        activatedTimeline->MustHave().End();
        activatedTimeline->OnStopped.Add([this] { OnActivationEnded.Raise(); });
    }

private:
    QColor Color() const { return color; }
    bool HasGapBefore() const { return hasGapBefore; }

    QColor color;
    bool hasGapBefore = false;
    HOST_PART(ImageComponent, activeTierUnitImage)
    HOST_PART(Director, potentialActiveTimeline)
    HOST_PART(Director, activatedTimeline)
    PART(QQuickItem, activatedFromTransformPosition)
};

}
