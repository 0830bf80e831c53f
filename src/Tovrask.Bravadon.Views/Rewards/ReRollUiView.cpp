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
    reRollArtifact->SetActive(price < 1);
    reRollButton->SetText(
        price > 0 ? Format("<sprite name=reroll-sprite> {0} <sprite name=currency-diamond-sprite>", price) : freeText);
}

}
