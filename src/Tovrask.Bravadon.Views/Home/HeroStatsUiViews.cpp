#include "Tovrask.Bravadon.Views/Home/HeroStatsUiViews.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Localization/PercentageText.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// After several losses, a health ratio has a small rounding error. RoundUp ignores errors up to these sizes.
constexpr float HitPointTolerance = 0.01f;
constexpr float LifeTolerance = 0.0001f;

// Returns 0 only if nothing is left.
int RoundUp(float value, float tolerance) { return std::max(value > 0 ? 1 : 0, ToInt32(std::ceil(value - tolerance))); }

}

void HeroStatsUiView::OnCreated()
{
    HeroStatsBaseUiView::OnCreated();
    healthTrack = Tovrask::Timeline::GetTweenTrack<float>(
        *healthChangeDirector, "HealthTweenValueTrack", [this](float ratio) { ShowHealth(ratio); });
}

void HeroStatsUiView::SetData(const Data::HeroData* hero, bool showHealth, bool animateHealthChange)
{
    const bool isShown = hero && showHealth;
    healthPanel->SetActive(isShown);
    if (!isShown)
        return;

    maxHealth = hero->MaxHealth;
    percentageFormat = Localization::GetPercentageFormat();
    // PreviousHealthRatio() divides by the maximum health.
    const float previous = maxHealth > 0 ? hero->PreviousHealthRatio() : hero->HealthRatio;
    const int gain = ToInt32(RoundEven((hero->HealthRatio - previous) * maxHealth));
    // Only one of these texts appears: the one that fits the sign of the gain.
    damageText->SetText(Format("-{0}", -gain));
    healText->SetText(std::to_string(gain));
    healthTrack->StartValue = animateHealthChange ? previous : hero->HealthRatio;
    healthTrack->FinalValue = hero->HealthRatio;
    ShowHealth(healthTrack->StartValue);
}

void HeroStatsUiView::ShowHealth(float ratio)
{
    healthFill->SetFillAmount(ratio);
    // The number is rounded up, so that a hero with little health does not seem to be dead.
    healthText->SetText(Format("{0}/{1}", RoundUp(ratio * maxHealth, HitPointTolerance), maxHealth));
    percentageText->SetText(Format(percentageFormat, Data::HeroHealthConverter::GetPercentage(ratio)));
}

void HeroStatsLivesUiView::SetData(const Data::HeroData* hero, bool, bool)
{
    livesLeft = hero ? RoundUp(hero->HealthRatio * static_cast<float>(livesTotal), LifeTolerance) : 0;
    Q_EMIT livesChanged();
}

}
