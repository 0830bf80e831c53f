#include "Tovrask.Bravadon.Views/TokenShop/TokenShopUiViews.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

void TokenShopTimerUiView::SetViewData(const AssetReference& tokenSprite, bool showUrgentVfx)
{
    ShowSprite(*tokenImage, tokenSprite);
    timeUrgentGlowVfx->SetActive(showUrgentVfx);
}

void FeaturedItemShopOfferUiView::SetViewData(
    const CharacterOfferViewData& character, const std::string& price, bool isDisabledOffer)
{
    SetUp(price, character.Name);
    descriptionText->SetText(character.Description);
    characterOffer->SetUp(character);
    OfferButton().SetEnabled(!isDisabledOffer);
}

void MysteryItemOfferComponent::SetUi(const std::string& price, int duplicatesCount, bool canBeBought)
{
    purchaseButton->SetEnabled(canBeBought);
    priceLabel->SetText(canBeBought ? price : Localizer::Instance().GetText("iap.tiers.all_purchased"));
    duplicatesCountLabel->SetText(Format("x{0}", duplicatesCount));
}

void MysteryItemShopOfferUiView::SetOrigins(const std::vector<AssetReference>& icons)
{
    originPictures.clear();
    for (const AssetReference& icon : icons)
        originPictures.push_back(ToSource(icon));
    Q_EMIT originsChanged();
}

void ShopMysteryItemPopupStateUiView::SetData(bool isHero, int duplicateCount)
{
    championPanel->SetActive(!isHero);
    heroPanel->SetActive(isHero);
    rewardAmount->SetText(Format("x{0}", duplicateCount));
}

}
