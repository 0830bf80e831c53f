#pragma once

#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Vault/VaultPurchaseStateUiView.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Bravadon::Controllers
{

// One of the two ways to buy the vault.
struct VaultOffer
{
    Ref<Store::InAppPurchaseData> Order;
    int Multiplier = 1;
    Data::VaultGenericPopupViewData ViewData;
    std::function<bool()> IsOutdated;
    std::function<void(const Presents&)> OnPurchased; // called just before the popup closes
};

std::string GetVaultPrice(const Context& context, const std::string& iapId);

// Any answer from the store closes this popup.
class VaultPurchaseStateController : public StateController<Views::VaultPurchaseStateUiView>
{
public:
    const VaultOffer Offer;

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    VaultPurchaseStateController(Controllers::Context& context, std::string id, VaultOffer offer);

    void OnCreate() override;

private:
    void TryPurchase();
};

class VaultPremiumPurchaseStateController : public VaultPurchaseStateController
{
public:
    VaultPremiumPurchaseStateController(Controllers::Context& context, VaultOffer offer);

protected:
    void OnCreate() override;
};

class VaultStandardPurchaseStateController : public VaultPurchaseStateController
{
public:
    VaultStandardPurchaseStateController(Controllers::Context& context, VaultOffer offer, VaultOffer premiumOffer);

protected:
    void OnCreate() override;

private:
    const VaultOffer premiumOffer;
};

}
