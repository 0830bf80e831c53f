#include "Tovrask.Bravadon.Views/SpecialOffers/SpecialOfferUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

// Called only once for each view. A second call would add a second picture.
void SpecialOfferUiView::SetData(const OfferViewData& offer)
{
    SetUp(offer.Price, offer.Title);
    OfferButton().SetEnabled(!offer.IsSoldOut);
    ShowSprite(*bundleImage, offer.BundleSprite);
    if (offer.BundleImagePrefab)
        offer.BundleImagePrefab->Create(bundleImageParent);

    valueBadge->SetActive(!offer.ValueLabel.empty());
    valueText->SetText(offer.ValueLabel);
    offerTimerUiView->SetActive(offer.HasTimer);
    rewards->SetActive(!offer.Rewards.empty());
    rewards->AddCells(offer.Rewards);
    chestInfoButton->SetActive(std::ranges::any_of(offer.Rewards, &TierCellData::IsChest));

    if (offer.BackgroundColor) // Otherwise, the template's color stays.
        backgroundColor = ToQt(*offer.BackgroundColor);
    Q_EMIT backgroundColorChanged();
}

}
