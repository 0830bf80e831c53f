#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/NotificationButtonUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/ProgressionHolderUiView.h"
#include "Tovrask.Bravadon.Views/Screens/OverlayCanvasUiView.h"
#include "Tovrask.Bravadon.Views/Vault/VaultCurrencyBarUiView.h"
#include "Tovrask.Bravadon.Views/Vault/VaultCurrencyStatusUiView.h"

namespace Tovrask::Bravadon::Views
{

// The bar at the top, which shows the player's currencies.
class CurrencyStatusUiView : public Tovrask::Bravadon::Views::OverlayCanvasUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool leadsToShop MEMBER leadsToShop NOTIFY leadsToShopChanged)

public:
    using OverlayCanvasUiView::OverlayCanvasUiView;
    using Balances = std::function<int(const std::string& currencyId)>;

    Event<>& OnOptionsButtonClicked() { return optionsButton->OnButtonClicked(); }
    Event<>& OnCloseButtonClicked() { return closeButton->OnClicked; }
    Event<>& OnVaultButtonClicked() { return vaultCurrencyBarUiView->OnButtonClick(); }
    Event<std::string> OnRedirectButtonClicked; // with the currency's id
    Event<> OnCollectAnimationCompleted;        // not raised for prestige points

    NotificationButtonUiView& OptionsButton() const { return *optionsButton; }
    VaultCurrencyBarUiView& VaultBar() const { return *vaultCurrencyBarUiView; }
    VaultCurrencyStatusUiView& VaultPanel() const { return *vaultCurrencyStatusUiView; }
    Host::Director& CurrencyStatusInDirector() const { return *currencyStatusInDirector; }
    std::array<CurrencyHolderUiView*, 5> CurrencyHolders() const;
    CurrencyHolderUiView* GetCurrencyHolderById(std::string_view id) const; // null for an unknown id

    void UpdateAmounts(const Balances& balanceOf, int leagueMinLimit, int leagueMaxLimit, bool animate);
    void LockAllButtons(bool isLocked);

    // These two functions do nothing for a currency that is not shown.
    // `startPosition` is a point on the screen.
    void TriggerCurrencyAnimation(Host::Vector2 startPosition, std::string_view currencyId);
    void PlayWobbleCurrencyAnimation(std::string_view currencyId);

    // If true, the bar slides in from the top. If false, it disappears without an animation.
    void SetVisibility(bool visible) override;
    void SetSettingsButtonVisibility(bool visible) { optionsButton->SetActive(visible); }
    void SetNotificationVisibility(bool visible) { optionsButton->SetNotificationBadgeVisibility(visible); }
    void SetCloseButtonVisibility(bool visible) { closeButton->SetActive(visible); }
    void SetBackgroundImageVisibility(bool visible) { backgroundImage->SetActive(visible); }
    void SetPrestigePointsPanelVisibility(bool visible) { ShowHolder(*progressionHolder, visible); }
    void SetSoftCurrencyVisibility(bool visible) { ShowHolder(*softCurrencyHolder, visible); }
    void SetPremiumCurrencyVisibility(bool visible) { ShowHolder(*premiumCurrencyHolder, visible); }
    void SetRuneCurrencyVisibility(bool visible) { ShowHolder(*runeCurrencyHolder, visible); }
    void SetTokensPanelVisibility(bool visible) { ShowHolder(*tokensHolder, visible); }
    void SetVaultPanelVisibility(bool visible) { vaultCurrencyBarUiView->SetActive(visible); }
    void SetTokenSprite(const AssetReference& sprite);
    void SetLeadsToShop(bool leads); // If true, gold and gems show a plus sign.

Q_SIGNALS:
    void leadsToShopChanged();

protected:
    void OnCreated() override;

private:
    static void ShowHolder(CurrencyHolderUiView& holder, bool visible);

    VIEW_PART(ProgressionHolderUiView, progressionHolder)
    VIEW_PART(CurrencyHolderUiView, softCurrencyHolder)
    VIEW_PART(CurrencyHolderUiView, premiumCurrencyHolder)
    VIEW_PART(CurrencyHolderUiView, runeCurrencyHolder)
    VIEW_PART(CurrencyHolderUiView, tokensHolder)
    VIEW_PART(VaultCurrencyBarUiView, vaultCurrencyBarUiView)
    VIEW_PART(VaultCurrencyStatusUiView, vaultCurrencyStatusUiView)
    VIEW_PART(NotificationButtonUiView, optionsButton)
    VIEW_PART(ButtonComponent, closeButton)
    HOST_PART(SceneObject, backgroundImage)
    HOST_PART(Director, currencyStatusInDirector)
    bool leadsToShop = false;
};

}
