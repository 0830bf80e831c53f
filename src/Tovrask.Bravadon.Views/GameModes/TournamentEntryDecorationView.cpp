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
    if (shown == activate)
        return;

    shown = activate;
    particlesHolder->SetActive(activate);
    Host::Director& opposite = activate ? *hideDirector : *showDirector;
    Host::Director& change = activate ? *showDirector : *hideDirector;
    opposite.TryStop();
    if (instant)
        change.PlayInstant();
    else
        change.PlayFromStart();
}

}
