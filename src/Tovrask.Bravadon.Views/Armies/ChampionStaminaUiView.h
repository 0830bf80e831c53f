#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// A row of icons that shows how many more battles a champion can fight.
class ChampionStaminaUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int current READ Current NOTIFY staminaChanged)
    Q_PROPERTY(int potential READ Potential NOTIFY staminaChanged) // stamina that is about to be gained
    Q_PROPERTY(int maximum READ Maximum NOTIFY staminaChanged)
    Q_PROPERTY(QQuickItem* lastStaminaUnit MEMBER lastStaminaUnit) // the last full icon, or null

public:
    using SceneObject::SceneObject;

    void UpdateStamina(int newCurrent, int newMaximum, int newPotential = 0)
    {
        current = newCurrent;
        maximum = newMaximum;
        potential = newPotential;
        Q_EMIT staminaChanged();
    }

    void PlayDepleteStaminaAnimation()
    {
        if (!lastStaminaUnit) // The champion has no stamina left.
            return;

        depleteTimeline->SetBinding(LastUnitTrackName, lastStaminaUnit);
        depleteTimeline->PlayFromStart();
    }

Q_SIGNALS:
    void staminaChanged();

protected:
    void OnCreated() override
    {
        SceneObject::OnCreated();
        depleteTimeline->MustHave().Track(LastUnitTrackName);
    }

private:
    static constexpr const char* LastUnitTrackName = "lastStaminaUnit";

    int Current() const { return current; }
    int Potential() const { return potential; }
    int Maximum() const { return maximum; }

    int current = 0;
    int potential = 0;
    int maximum = 0;
    QPointer<QQuickItem> lastStaminaUnit;
    HOST_PART(Director, depleteTimeline) // Its track "lastStaminaUnit" animates the last full icon.
};

}
