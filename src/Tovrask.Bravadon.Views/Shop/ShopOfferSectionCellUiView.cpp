#include "Tovrask.Bravadon.Views/Shop/ShopOfferSectionCellUiView.h"

namespace Tovrask::Bravadon::Views
{

void ShopOfferBaseUiView::SetUp(const std::string& price, const std::string& title)
{
    // Some templates have no price or no title.
    if (priceText)
        priceText->SetText(price);
    if (offerText)
        offerText->SetText(title);
}

void ShopLabelsUiView::SetUp(const ShopLabelsData& labels)
{
    bestValueLabel->SetActive(labels.ShowBestValueLabel);
    popularLabel->SetActive(labels.ShowPopularLabel);
}

}
