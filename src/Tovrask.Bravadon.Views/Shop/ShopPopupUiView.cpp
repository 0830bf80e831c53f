#include "Tovrask.Bravadon.Views/Shop/ShopPopupUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void ShopPopupUiView::UpdateOfferPriceStyle(bool canAffordPack)
{
    canAfford = canAffordPack;
    Q_EMIT canAffordChanged();
}

// Called only once, because a popup sells only one pack. A second call would add a second effect.
void ShopCurrencyPopupStateUiView::SetData(const ShopCurrencyViewData& pack)
{
    SetTitle(pack.OfferTitle);
    offerAmount->SetText(pack.Reward);
    ShowSprite(*offerImage, pack.DealImage);
    if (pack.DealVfx)
        pack.DealVfx->Create(offerVfxParent);
}

}
