#include "Tovrask.Bravadon.Views/Rewards/GridRewardCardUiView.h"

#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardViewData.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void GridRewardCardUiView::OnCreated()
{
    SceneObject::OnCreated();
    flipTimeline->MustHave().Signal(*this, "OnFlipSignal");
    flipTimeline->MustHave().Signal(*this, "OnRevealedSignal");
}

void GridRewardCardUiView::Init(const Data::IRewardViewData& reward, const Config::RaritiesViewConfig& rarity)
{
    rewardCard->Init(reward);
    const auto* currency = dynamic_cast<const Data::CurrencyRewardViewData*>(&reward);
    flipSound = currency && currency->CardFlipSound.RuntimeKeyIsValid() ? currency->CardFlipSound : rarity.flipSound;
    legendaryEffects->SetActive(rarity.hasLegendaryEffects || rarity.hasMythicEffects);
    mythicEffects->SetActive(rarity.hasMythicEffects);
    cardColor = ToQt(rarity.cardColor);
    glowColor = ToQt(rarity.glowColor);
    Q_EMIT lookChanged();
}

void GridRewardCardUiView::PlayAppearAnimation(QPointF from, double delaySeconds)
{
    if (step == Step::Hidden)
        step = Step::FaceDown;
    origin = from;
    Q_EMIT lookChanged();
    appearTimeline->PlayFromStartWithDelay(delaySeconds);
}

void GridRewardCardUiView::RevealCardWithDelay(double seconds)
{
    if (WasIntroAlreadyPlayed())
        return;

    step = Step::AboutToFlip;
    double delay = seconds;
    if (appearTimeline->IsPlaying()) // The card does not flip before it has arrived.
        delay += appearTimeline->Duration() - appearTimeline->Time();
    flipTimeline->PlayFromStartWithDelay(delay);
}

void GridRewardCardUiView::FastForward()
{
    appearTimeline->Stop();
    appearTimeline->PlayInstant();
    // PlayInstant sends no signals, so this function calls their handlers.
    OnFlipSignal();
    OnRevealedSignal();
    flipTimeline->PlayInstant();
    flipTimeline->Stop(); // called last, because after Stop, PlayInstant would not move the card's face
}

void GridRewardCardUiView::OnFlipSignal()
{
    if (step >= Step::Flipping)
        return;

    step = Step::Flipping;
    Audio::AudioManager::PlayOneShot(flipSound);
    OnWillReveal.Raise();
}

void GridRewardCardUiView::OnRevealedSignal()
{
    if (std::exchange(step, Step::Revealed) != Step::Revealed)
        OnRevealed.Raise();
}

}
