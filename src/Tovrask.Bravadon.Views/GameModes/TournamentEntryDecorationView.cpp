#include "Tovrask.Bravadon.Views/GameModes/TournamentEntryDecorationView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

void TournamentEntryDecorationView::SetFlavourParticles(const AssetBundles::ViewTemplate& particles)
{
    if (customParticles)
        customParticles->Destroy();
    customParticles = &particles.Create(particlesHolder);
}

void TournamentEntryDecorationView::SetDecorationsActiveState(bool activate, bool instant)
{
    if (areDecorationsShown == activate)
        return;

    areDecorationsShown = activate;
    particlesHolder->SetActive(activate);
    Host::Director& oppositeAnimation = activate ? *hideDirector : *showDirector;
    Host::Director& animation = activate ? *showDirector : *hideDirector;
    oppositeAnimation.TryStop(); // After a quick change, this animation may still be playing.
    if (instant)
        animation.PlayInstant();
    else
        animation.PlayFromStart();
}

}
