/*
 * Fills the purchase popup from one set of data: SetRewardsData sets the fill text and the chest
 * itself, and leaves the amounts and milestones to the rewards view.
 */
#include "Tovrask.Bravadon.Views/Vault/VaultPurchaseStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

// Called only once for each popup. A second call would add the milestones again.
void VaultPopupRewardsUiView::SetValues(const Data::VaultGenericPopupViewData& data)
{
    championsAmount->SetText(std::to_string(data.ChampionDuplicates));
    vizodizAmount->SetText(std::to_string(data.LegendDuplicates));
    gemsAmount->SetText(std::to_string(data.PremiumCurrencyDuplicates));
    coinsAmount->SetText(std::to_string(data.SoftCurrencyDuplicates));
    // Each reached milestone gets its own new view in the panel; with no milestones the panel gets
    // none.
    for (const Data::VaultMilestoneViewData& milestone : data.ReachedMilestones)
        Host::LoadView<VaultMilestoneUiView>(*milestonePrefab, *milestonesPanel).Initialize(milestone);
}

// Because it calls SetValues, this too may run only once for each popup.
void VaultPurchaseStateUiView::SetRewardsData(const Data::VaultGenericPopupViewData& data)
{
    fillText->SetText(data.FillText);
    rewardsUiView->SetValues(data);
    ShowSprite(*mythicChestImage, data.ChestSprite);
}

}
