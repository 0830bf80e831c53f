/*
 * Declares the two popups in which the vault can be bought. The standard popup derives from the
 * premium one, so it has the same rewards, price and buttons, and adds a title and a button that
 * leads to the other popup. The popups only show data and pass on clicks; the purchase itself is
 * left to whoever listens to the events.
 */
#pragma once

#include "Tovrask.Bravadon.Views/Vault/VaultStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The list of rewards inside a popup: four amounts and a row of reached milestones.
class VaultPopupRewardsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
public:
    using SceneObject::SceneObject;

    void SetValues(const Data::VaultGenericPopupViewData& data);

private:
    HOST_PART(TextComponent, championsAmount)
    HOST_PART(TextComponent, vizodizAmount) // cards of heroes
    HOST_PART(TextComponent, gemsAmount)
    HOST_PART(TextComponent, coinsAmount)
    PART(QQmlComponent, milestonePrefab) // a VaultMilestoneUiView
    PART(QQuickItem, milestonesPanel)
};

// The popup of the premium purchase.
class VaultPurchaseStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    // The getters return the button's own event, so a listener is added directly to the button.
    Event<>& OnCloseButtonClicked() { return closeScreenButton->OnClicked; }
    Event<>& OnVaultPurchaseButtonClicked() { return vaultPurchaseButton->OnClicked; }
    Event<>& AboutChestsButtonClicked() { return aboutChestsButton->OnClicked; }

    void SetRewardsData(const Data::VaultGenericPopupViewData& data);
    // The price is the label of the purchase button, and is shown exactly as the caller has
    // formatted it.
    void SetPrice(const std::string& text) { vaultPurchaseButton->SetText(text); }
    void SetBannerText(const std::string& text) { rewardsMultiplierBannerText->SetText(text); }

private:
    VIEW_PART(ButtonComponent, closeScreenButton)
    VIEW_PART(ButtonComponent, vaultPurchaseButton)
    VIEW_PART(ButtonComponent, aboutChestsButton)
    VIEW_PART(VaultPopupRewardsUiView, rewardsUiView)
    HOST_PART(TextComponent, fillText)
    HOST_PART(TextComponent, rewardsMultiplierBannerText)
    HOST_PART(ImageComponent, mythicChestImage)
};

// The popup of the standard purchase. A button leads to the premium purchase.
class VaultStandardPurchaseStateUiView : public Tovrask::Bravadon::Views::VaultPurchaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    Event<>& OnPremiumPurchasePopupClicked() { return premiumPurchasePopupButton->OnClicked; }

    // Sets a text that only this popup has; the banner text is inherited and set separately with
    // SetBannerText.
    void SetPremiumTitle(const std::string& text) { rewardsMultiplierTitleText->SetText(text); }

private:
    VIEW_PART(ButtonComponent, premiumPurchasePopupButton)
    HOST_PART(TextComponent, rewardsMultiplierTitleText)
};

}
