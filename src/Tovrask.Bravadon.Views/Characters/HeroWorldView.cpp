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

void HeroWorldView::SetHeroAffectedByReward(bool isAffected)
{
    const bool wasAffected = rewardSelectedDirector->IsPlaying(); // This timeline loops until it is stopped.
    if (isAffected == wasAffected)
        return;

    if (isAffected)
    {
        rewardDeselectedDirector->Stop();
        rewardSelectedDirector->PlayFromStart();
    }
    else
    {
        rewardSelectedDirector->Stop();
        rewardDeselectedDirector->PlayFromStart();
    }
}

void HeroWorldView::TryEnableAlternativeIdleAnimation(bool isEnabled)
{
    if (alternativeIdleDirector)
        isEnabled ? alternativeIdleDirector->Play() : alternativeIdleDirector->Stop();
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
    rewardSelectedDirector->Stop();
    rewardDeselectedDirector->Stop();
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

void HeroWorldView::ForceHeroSpecialIdleAnimation()
{
    StopHeroSpecialIdleAnimation(); // If this animation was still playing, the idle actions are restored here.
    const bool wasIdleActionEnabled = idleActionTrigger->Enabled;
    SetIdleActionEnabled(false); // An idle action would disturb this animation.
    heroDetailsUpgradeAnimationDirector->PlayFromStart();
    specialIdleEndSubscription = heroDetailsUpgradeAnimationDirector->OnStopped.Subscribe(
        [this, wasIdleActionEnabled] { SetIdleActionEnabled(wasIdleActionEnabled); });
}

void HeroWorldView::PlayHeroUpgradeDirector()
{
    StopAllFxs();
    heroDetailsUpgradeDirector->PlayFromStart();
    ForceHeroSpecialIdleAnimation();
}

void HeroWorldView::SetLockStatus(bool isLocked)
{
    if (isLocked)
        heroLockedDirector->PlayFromStart();
    else
        heroLockedDirector->Stop();
}

void HeroWorldView::OnRelease()
{
    StopHeroSpecialIdleAnimation();
    SetIdleActionEnabled(false);
    SetLockStatus(false);
    ResetMaterial(); // An enemy's hero may be dark, but the next battle may use this view for the player's hero.
    SetLocalPosition({});
    SetLocalRotation({});
    SetWorldScale(1);
    SetBattleIdleActionEnabled(false);
    TryEnableAlternativeIdleAnimation(false);
    StopAllFxs();
}

}
