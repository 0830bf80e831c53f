#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// The place of one champion in a synergy.
class SynergyTierUnitUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool beginsTier READ BeginsTier NOTIFY beginsTierChanged) // It stands apart from the one before.
    Q_PROPERTY(Host::ImageComponent* activeTierUnitImage MEMBER activeTierUnitImage REQUIRED)
    Q_PROPERTY(Host::Director* potentialActiveTimeline MEMBER potentialActiveTimeline REQUIRED)
    Q_PROPERTY(Host::Director* activatedTimeline MEMBER activatedTimeline REQUIRED)
    Q_PROPERTY(QQuickItem* activatedFromTransformPosition MEMBER activatedFromTransformPosition REQUIRED)
    Q_PROPERTY(Host::Particles* activationParticles MEMBER activationParticles REQUIRED)

public:
    using SceneObject::SceneObject;

    void Init(QColor color, bool isFirstOfTier);
    void SetActiveStatus(bool isActive) { activeTierUnitImage->SetActive(isActive); }
    void SetPotentialActiveStatus(bool isPotential);

    Event<> OnActivationEnded;
    void PlayActivatedTimeline(Host::Vector2 fromScreenPosition);
    void CancelActivatedTimelinePlaying() { activatedTimeline->TryStop(); }

Q_SIGNALS:
    void beginsTierChanged();

protected:
    void OnCreated() override
    {
        activatedTimeline->OnStopped.Add([this] { OnActivationEnded.Raise(); });
    }

private:
    bool BeginsTier() const { return beginsTier; }

    bool beginsTier = false;
    Host::ImageComponent* activeTierUnitImage = nullptr;
    Host::Director* potentialActiveTimeline = nullptr;
    Host::Director* activatedTimeline = nullptr;
    QQuickItem* activatedFromTransformPosition = nullptr;
    Host::Particles* activationParticles = nullptr;
};

}
