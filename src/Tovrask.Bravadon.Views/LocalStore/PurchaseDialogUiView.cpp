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
    buyButton->OnClicked.Add([this] { OnChosen.Raise(PurchaseChoice::Buy); });
    payLaterButton->OnClicked.Add([this] { OnChosen.Raise(PurchaseChoice::PayLater); });
    cancelButton->OnClicked.Add([this] { OnChosen.Raise(PurchaseChoice::Cancel); });
    failButton->OnClicked.Add([this] { OnChosen.Raise(PurchaseChoice::Fail); });
    // With these buttons, developers can try out payments that come later or fail.
    payLaterButton->SetActive(OffersTrouble);
    failButton->SetActive(OffersTrouble);
}

}
