#pragma once

#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopCurrencyUiView.h"

namespace Tovrask::Bravadon::Views
{

// Asks players for confirmation before they buy something with a currency of the game.
class ShopPopupUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool canAfford MEMBER canAfford NOTIFY canAffordChanged)

public:
    Event<>& OnBuyButtonClicked() { return buyOfferButton->OnClicked; }

    void SetTitle(const std::string& title) { offerTitle->SetText(title); }
    void SetPrice(const std::string& price) { offerPrice->SetText(price); }
    void UpdateOfferPriceStyle(bool canAffordPack);

Q_SIGNALS:
    void canAffordChanged();

private:
    VIEW_PART(ButtonComponent, buyOfferButton)
    HOST_PART(TextComponent, offerTitle)
    HOST_PART(TextComponent, offerPrice)
    bool canAfford = true;
};

class ShopCurrencyPopupStateUiView : public Tovrask::Bravadon::Views::ShopPopupUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetData(const ShopCurrencyViewData& pack);

private:
    HOST_PART(TextComponent, offerAmount)
    HOST_PART(ImageComponent, offerImage)
    HOST_PART(SceneObject, offerVfxParent)
};

}
