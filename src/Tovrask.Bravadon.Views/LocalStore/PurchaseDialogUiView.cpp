#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"

namespace Tovrask::Bravadon::Views
{

using Store::PurchaseChoice;

void PurchaseDialogUiView::SetContent(const std::string& product, const std::string& price)
{
    productText->SetText(product);
    priceText->SetText(price);
}

void PurchaseDialogUiView::OnCreated()
{
    CanvasComponent::OnCreated();
    for (const auto& [button, choice] :
        {std::pair(buyButton, PurchaseChoice::Buy), std::pair(payLaterButton, PurchaseChoice::PayLater),
            std::pair(cancelButton, PurchaseChoice::Cancel), std::pair(failButton, PurchaseChoice::Fail)})
        button->OnClicked.Add([this, choice = choice] { OnChosen.Raise(choice); });
    payLaterButton->SetActive(OffersTrouble);
    failButton->SetActive(OffersTrouble);
}

}
