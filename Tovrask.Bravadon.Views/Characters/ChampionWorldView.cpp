#include "Tovrask.Bravadon.Views/Characters/ChampionWorldView.h"

#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

void ChampionWorldView::Setup()
{
    ChampionWorldViewBase::Setup();
    for (FxComponent* fx : fxPlayer->GetAllFxs())
        fx->OnStopped.Add(this, &ChampionWorldView::HandleFxStopped);
}

}
