#include "Tovrask.Bravadon.Controllers/Vault/VaultPurchaseStateControllers.h"

#include "Tovrask.Bravadon.Config/Vault/VaultStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseDataWithGridRewards.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

std::string GetVaultPrice(const Context& context, const std::string& iapId)
{
    const Store::StoreIapPack* const pack = context.Application.StoreInfo.GetStoreIapPack(iapId);
    return pack ? pack->FormattedPrice : Localizer::Instance().GetText("vault.buy");
}

VaultPurchaseStateController::VaultPurchaseStateController(
    Controllers::Context& context, std::string id, VaultOffer offer)
    : StateController(context, std::move(id), ScreenType::Transparent), Offer(std::move(offer))
{
}

std::optional<Data::CurrencyStatusSettings> VaultPurchaseStateController::CurrencyStatusSettings()
{
    return {{.StatusBackgroundImageVisible = true}};
}

void VaultPurchaseStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().SetRewardsData(Offer.ViewData);
    UiView().SetPrice(GetVaultPrice(Context(), Offer.Order->IapId));

    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().AboutChestsButtonClicked(), [this] { PushState(NewChestInfoMessage(Context())); });
    Listen(UiView().OnVaultPurchaseButtonClicked(), &VaultPurchaseStateController::TryPurchase);
}

void VaultPurchaseStateController::TryPurchase()
{
    if (Offer.IsOutdated())
        return PopState();

    const auto close = [this](const auto&) { PopState(); };
    // The player already has the goods. The presents in `purchase` only show these goods.
    const auto showGoods = [this](std::shared_ptr<const Data::PurchaseData> purchase)
    {
        Offer.OnPurchased(As<Data::PurchaseDataWithGridRewards>(purchase)->RewardPresents);
        PopState();
    };
    PushState(NewInAppPurchaseBuyState(Context(),
        {.InAppPurchaseData = Offer.Order, .OnBuySuccess = showGoods, .OnBuyPending = close, .OnBuyError = close}));
}

VaultPremiumPurchaseStateController::VaultPremiumPurchaseStateController(
    Controllers::Context& context, VaultOffer offer)
    : VaultPurchaseStateController(context, "VaultPremiumPurchaseState", std::move(offer))
{
}

void VaultPremiumPurchaseStateController::OnCreate()
{
    VaultPurchaseStateController::OnCreate();
    const auto& config = GetStateAsset<Config::VaultPremiumPurchaseStateConfig>();
    UiView().SetBannerText(Localizer::Instance().GetText(config.premiumValueLocalizationKey, Offer.Multiplier));
}

VaultStandardPurchaseStateController::VaultStandardPurchaseStateController(
    Controllers::Context& context, VaultOffer offer, VaultOffer premiumOffer)
    : VaultPurchaseStateController(context, "VaultStandardPurchaseState", std::move(offer)),
      premiumOffer(std::move(premiumOffer))
{
}

void VaultStandardPurchaseStateController::OnCreate()
{
    VaultPurchaseStateController::OnCreate();
    const auto& config = GetStateAsset<Config::VaultStandardPurchaseStateConfig>();
    const Localizer& localizer = Localizer::Instance();
    auto& view = *As<Views::VaultStandardPurchaseStateUiView>(&UiView());
    view.SetBannerText(localizer.GetText(config.premiumValueLocalizationKey, premiumOffer.Multiplier));
    view.SetPremiumTitle(localizer.GetText(config.premiumPurchaseTitleKey, premiumOffer.Multiplier));
    Listen(view.OnPremiumPurchasePopupClicked(),
        [this] { ReplaceState(std::make_shared<VaultPremiumPurchaseStateController>(Context(), premiumOffer)); });
}

}
