#include "Tovrask.Bravadon.Views/Rewards/ReRollUiView.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Views
{

void ReRollUiView::Init(std::string newFreeText, int price, bool newCanBePaid)
{
    freeText = std::move(newFreeText);
    UpdatePrice(price, newCanBePaid);
}

void ReRollUiView::UpdatePrice(int price, bool newCanBePaid)
{
    canBePaid = newCanBePaid;
    reRollButton->SetText(
        price > 0 ? Format("<sprite name=reroll-sprite> {0} <sprite name=currency-diamond-sprite>", price) : freeText);
}

}
