#include "Tovrask.Bravadon.Views/Shop/ShopCurrencyUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void ShopCurrencyUiView::SetViewData(const ShopCurrencyViewData& pack)
{
    SetUp(pack.Price, pack.Reward);
    offerTitle->SetText(pack.OfferTitle);
    ShowSprite(*dealImage, pack.DealImage);
    labelsUiView->SetUp(pack.LabelsData);
    if (dealVfx)
        dealVfx->Destroy();
    dealVfx = pack.DealVfx ? &pack.DealVfx->Create(vfxHolder) : nullptr;

    secondaryReward->SetActive(!pack.SecondaryRewardText.empty());
    secondaryReward->setPosition(pack.SecondaryRewardOffset);
    secondaryRewardText->SetText(pack.SecondaryRewardText);
    ShowSprite(*secondaryRewardImage, pack.SecondaryRewardImage);
}

}
