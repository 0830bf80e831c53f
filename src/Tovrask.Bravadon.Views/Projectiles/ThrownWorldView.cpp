#include "Tovrask.Bravadon.Views/Projectiles/ThrownWorldView.h"

namespace Tovrask::Bravadon::Views
{

void ThrownWorldView::OnCreated()
{
    WorldObject::OnCreated();
    trailParticles = projectileObject->FindAll<Host::Particles>();
    if (disappearDirector)
        disappearDirector->MustHave().End(); // PlayDelayedDestruction waits for this end.
}

void ThrownWorldView::OnHit()
{
    if (hitDirector)
        hitDirector->PlayFromStart();
}

void ThrownWorldView::PlayDelayedDestruction(Callback whenPlayed)
{
    if (!disappearDirector)
        return whenPlayed(*this);

    disappearDirector->StopAndReset(); // may raise OnStopped, so the subscription comes afterwards
    disappearEndSubscription =
        disappearDirector->OnStopped.Subscribe([this, whenPlayed = std::move(whenPlayed)] { whenPlayed(*this); });
    disappearDirector->Play();
}

void ThrownWorldView::OnRecycle()
{
    SetLocalPosition({});
    SetLocalRotation({});
    projectileObject->SetLocalPosition({});
    projectileObject->SetLocalRotation({});
    projectileObject->SetActive(true);
    for (Host::Particles* trail : trailParticles)
        trail->Play();
}

void ThrownWorldView::OnRelease()
{
    disappearEndSubscription.End();
    for (Host::Particles* trail : trailParticles)
    {
        trail->Stop();
        trail->Clear();
    }
}

}
