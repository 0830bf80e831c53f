/*
 * Plays the animation that shows how the amounts in the vault have changed. Only gauges with a
 * change are shown; they first get their old amounts, and count to the new ones when
 * OnRewardsTimelineStarted is called. The end of the main timeline hides the panel and raises
 * OnShowRewardsEnded.
 */
#include "Tovrask.Bravadon.Views/Vault/VaultCurrencyStatusUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double SkipSpeed = 3;

}

void VaultCurrencyStatusUiView::OnCreated()
{
    SceneObject::OnCreated();
    touchDetectorComponent->OnTouchBeganDetected.Add([this] { SkipVaultProgressUpdatedAnimation(); });
    // The panel is hidden before the event is raised, so listeners find it already closed.
    vaultInDirector->OnStopped.Add(
        [this]
        {
            panel->SetActive(false);
            OnShowRewardsEnded.Raise();
        });
}

void VaultCurrencyStatusUiView::ShowVaultProgressUpdatedAnimation(const Data::VaultUnpaidInterestViewData& interest)
{
    const std::pair<VaultCurrencyCircularProgressView*, const Data::VaultEntryViewData&> gauges[] = {
        {softCurrencyProgressBar, interest.SoftCurrencyViewData},
        {premiumCurrencyProgressBar, interest.PremiumCurrencyViewData},
        {heroDuplicatesProgressBar, interest.HeroDuplicatesViewData},
        {championDuplicatesProgressBar, interest.ChampionDuplicatesViewData},
    };
    // In this case OnShowRewardsEnded comes without OnShowRewards before it, and the panel stays
    // as it is.
    if (std::ranges::none_of(gauges, [](const auto& gauge) { return gauge.second.HasChanged(); }))
        return OnShowRewardsEnded.Raise();

    vaultInDirector->PlayFromStart();
    vaultInDirector->PlayWithSpeed(1); // The previous animation may have been skipped with a higher speed.
    panel->SetActive(true);
    for (const auto& [gauge, entry] : gauges)
    {
        gauge->SetActive(entry.HasChanged());
        if (entry.HasChanged())
            gauge->Initialize(entry);
    }
    OnShowRewards.Raise();
}

void VaultCurrencyStatusUiView::SkipVaultProgressUpdatedAnimation()
{
    // Touches outside the animation have no effect. During it they only raise the speed, so the
    // timeline still runs to its end and the usual end event follows.
    if (vaultInDirector->IsPlaying())
        vaultInDirector->PlayWithSpeed(SkipSpeed);
}

void VaultCurrencyStatusUiView::OnRewardsTimelineStarted()
{
    for (VaultCurrencyCircularProgressView* gauge : FindAll<VaultCurrencyCircularProgressView>())
    {
        // Gauges without a change were deactivated earlier and are passed over here.
        if (gauge->IsActive())
            gauge->PlayChangeTimeline();
    }
}

}
