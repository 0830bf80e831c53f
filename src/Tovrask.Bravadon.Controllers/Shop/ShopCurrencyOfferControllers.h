#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopOfferController.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Config
{
struct ShopGemOfferConfig;
struct ShopOfferConfig;
}

namespace Tovrask::Bravadon::Controllers
{

// Sells gems for money, sometimes with additional tokens.
class ShopGemOfferController : public ShopOfferController
{
public:
    ShopGemOfferController(const ShopPlace& place, const Config::ShopGemOfferConfig& config,
        std::shared_ptr<const Data::ShopPremiumCurrencyData> pack);

    bool IsPaidWithMoney() const override { return true; }
    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;
    void Dispose() override;

private:
    void DescribeBonusTokens(Views::ShopCurrencyViewData& data, const Data::CurrencyData& tokens) const;
    void Buy(const QQuickItem& cell);
    void HandlePackBought(const Data::PurchaseData& purchase, const QQuickItem& cell);
    void AnnounceTokens();
    const AssetReference& GetTokenPile() const;

    const Config::ShopGemOfferConfig& config;
    const std::shared_ptr<const Data::ShopPremiumCurrencyData> pack;
    std::optional<ScreenStack::LockHandle> buyLockHandle; // blocks touches after a purchase, until the tokens are shown
};

// Sells gold for gems.
class ShopGoldOfferController : public ShopOfferController
{
public:
    ShopGoldOfferController(const ShopPlace& place, const Config::ShopOfferConfig& config,
        std::shared_ptr<const Data::ShopSoftCurrencyData> pack);

    // Raised if the player lacks gems. The shop then closes the offer's popup and shows the gem packs.
    Event<> OnRequestOpenShopStateGold;

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    void Buy(const QQuickItem& cell);

    const std::shared_ptr<const Data::ShopSoftCurrencyData> pack;
};

}
