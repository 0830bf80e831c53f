#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// Moves a champion that a finger holds or has just let go of.
class RagdollFxPlayer : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Director* idleDirector MEMBER idleDirector REQUIRED)
    Q_PROPERTY(Host::Director* landDirector MEMBER landDirector REQUIRED) // Its track "Turn" turns to the enemy.

public:
    using SceneObject::SceneObject;

    void PlayIdleAnimation() { idleDirector->Play(); }
    void PlayLandAnimation(bool turnAfter)
    {
        landDirector->SetTrackMuteStatus(TurnTrackName, !turnAfter);
        landDirector->PlayFromStart(true);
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
        landDirector->Expect().Track(TurnTrackName);
    }

private:
    static constexpr const char* TurnTrackName = "Turn";

    Host::Director* idleDirector = nullptr;
    Host::Director* landDirector = nullptr;
};

}
