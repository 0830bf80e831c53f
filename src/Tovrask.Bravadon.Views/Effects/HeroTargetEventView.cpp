#include "Tovrask.Bravadon.Views/Effects/HeroTargetEventView.h"

#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"

namespace Tovrask::Bravadon::Views
{

void HeroTargetEventView::Play(const ChampionWorldViewBase& target)
{
    fxTransform->SetParent(nullptr, Host::Placement::KeepLocal); // Else it is drawn at the hero's depth.
    fxTransform->SetPosition(target.Position());
    fxDirector->PlayFromStart();
}

void HeroTargetEventView::OnDestroyed()
{
    fxTransform->Destroy();
    SceneObject::OnDestroyed();
}

}
