/*
 * Shows the fill of the vault and moves it to new values. OnCreated connects the tween track to
 * ShowProgress, so animated and direct changes take the same path.
 */
#include "Tovrask.Bravadon.Views/Vault/VaultCurrencyBarUiView.h"

namespace Tovrask::Bravadon::Views
{

void VaultCurrencyBarUiView::OnCreated()
{
    SceneObject::OnCreated();
    growth = Tovrask::Timeline::GetTweenTrack<float>(
        *overallProgressBarFillDirector, "CurrencyCollectTrack", [this](float progress) { ShowProgress(progress); });
}

void VaultCurrencyBarUiView::Init(const std::vector<float>& milestoneLocations, float fillPercentage)
{
    milestones = {milestoneLocations.begin(), milestoneLocations.end()};
    Q_EMIT milestonesChanged();
    ShowProgress(fillPercentage);
}

void VaultCurrencyBarUiView::UpdateProgress(float newPercentage)
{
    // Starts from the fill that is visible now, so an update during an animation continues from
    // there without a jump.
    growth->StartValue = static_cast<float>(overallProgressBar->FillAmount());
    growth->FinalValue = newPercentage;
    // Only the growth of a visible bar is animated.
    const bool hasGrown = growth->FinalValue > growth->StartValue;
    if (hasGrown && IsActive())
    {
        overallProgressBarFillDirector->PlayFromStart();
    }
    else
    {
        // A running growth would otherwise overwrite the new value with its next step.
        overallProgressBarFillDirector->Stop();
        ShowProgress(newPercentage);
    }
}

void VaultCurrencyBarUiView::ShowProgress(float progress)
{
    // A value of 1.2 fills the bar to 1 and shows the text for a full vault.
    overallProgressBar->SetFillAmount(std::min(progress, 1.f));
    fullText->SetActive(progress >= 1);
}

}
