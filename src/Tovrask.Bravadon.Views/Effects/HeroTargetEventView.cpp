#include "Tovrask.Bravadon.Views/Effects/HeroTargetEventView.h"

#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"

namespace Tovrask::Bravadon::Views
{

void HeroTargetEventView::Play(const ChampionWorldViewBase& target)
{
    // As a child of the hero, the effect would be drawn at the hero's depth.
    fxTransform->SetParent(nullptr, Host::Placement::KeepLocal);
    fxTransform->SetPosition(target.Position());
    fxDirector->PlayFromStart();
}

void HeroTargetEventView::OnDestroyed()
{
    fxTransform->Destroy();
    SceneObject::OnDestroyed();
}

}
