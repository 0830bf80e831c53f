#include "Tovrask.Bravadon.Views/Rewards/ReRollUiView.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Views
{

void ReRollUiView::Init(std::string newFreeText, int price)
{
    freeText = std::move(newFreeText);
    UpdatePrice(price);
}

void ReRollUiView::UpdatePrice(int price)
{
    const bool isFree = price <= 0;
    reRollArtifact->SetActive(isFree);
    reRollButton->SetText(
        isFree ? freeText : Format("<sprite name=reroll-sprite> {0} <sprite name=currency-diamond-sprite>", price));
}

}
