#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// Animates a champion while it is dragged, and when it lands.
class RagdollFxPlayer : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void PlayIdleAnimation() { idleDirector->Play(); }
    void PlayLandAnimation(bool turnAfter)
    {
        landDirector->SetTrackMuteStatus(TurnTrackName, !turnAfter);
        landDirector->PlayFromStart(/*rebuilds=*/true); // applies the mute status
    }
    void Stop()
    {
        idleDirector->Stop();
        landDirector->Stop();
    }

protected:
    void OnCreated() override
    {
        SceneObject::OnCreated();
        landDirector->MustHave().Track(TurnTrackName);
    }

private:
    static constexpr const char* TurnTrackName = "Turn";

    HOST_PART(Director, idleDirector)
    HOST_PART(Director, landDirector) // Its track "Turn" turns the champion to the enemy.
};

}
