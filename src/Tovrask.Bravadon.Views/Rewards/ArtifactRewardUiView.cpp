/*
 * Fills a reward card from an artifact's data, which must be an ArtifactRewardViewData.
 */
#include "Tovrask.Bravadon.Views/Rewards/ArtifactRewardUiView.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardViewData.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void ArtifactRewardUiView::Init(const Data::IRewardViewData& reward)
{
    const auto& data = *As<const Data::ArtifactRewardViewData>(&reward);
    rarityColor = ToQt(data.RarityColor);
    // Assigning the member does not notify QML, so the signal is raised by hand.
    Q_EMIT rarityColorChanged();
    artifactTitle->SetText(data.ArtifactName);
    artifactDescription->SetText(data.ArtifactDescription);
    currentArtifactStatusView->Init(Need(data.ViewConfig));
    // Tiers 1 and 2 are passed on as they are, while a potential tier of 1 passes 0 and 0. This
    // also clears the tiers of an earlier reward when the card is reused.
    if (data.PotentialArtifactTier > 1) // Tier 1 alone is not shown, because every artifact has at least this tier.
        currentArtifactStatusView->SetTier(data.CurrentArtifactTier, data.PotentialArtifactTier);
    else
        currentArtifactStatusView->SetTier(/*artifactTier=*/0, /*potentialTier=*/0);
    textNewCard->SetActive(data.IsArtifactNew);
    ShowSprite(*synergyIcon, data.SynergyIcon);
}

}
