#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"

#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

void HeroWorldView::OnCreated()
{
    WorldObject::OnCreated();
    for (FxComponent* fx : fxPlayer->GetAllFxs())
        fx->OnStopped.Add(this, &HeroWorldView::HandleFxStopped);
    for (auto* listener : fxPlayer->FindAll<Animators::IAnimatorStateEventListener>())
        animatorController->AnimatorStateEvents().AddListener(listener);
}

void HeroWorldView::HandleFxStopped(FxComponent* fx)
{
    animatorController->SetIdleTrigger();
    OnFxStopped.Raise(this, fx);
}

void HeroWorldView::PlayHeroTargetEvent(const ChampionWorldViewBase& championTarget)
{
    if (heroTargetEventView)
        heroTargetEventView->Play(championTarget);
}

void HeroWorldView::PlayBattleResultFx(bool won)
{
    StopAllFxs();
    if (Host::Director* director = won ? victoryDirector : defeatDirector)
        director->PlayFromStart();
}

void HeroWorldView::StopAllFxs()
{
    fxPlayer->StopAllFx();
    turnDirector->Stop();
    glowDirector->Stop();
    glowParticles->Stop();
}

void HeroWorldView::SetGlowEnabled(bool glowEnabled, bool extraGlowEnabled)
{
    if (glowEnabled && extraGlowEnabled)
        glowParticles->Play();
    else
        glowParticles->Stop();

    if (glowEnabled)
        glowDirector->Play();
    else
        glowDirector->Stop();
}

void HeroWorldView::OnRelease()
{
    SetLocalPosition({});
    SetLocalRotation({});
    SetWorldScale(1);
    SetBattleIdleActionEnabled(false);
    StopAllFxs();
}

}
