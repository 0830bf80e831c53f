#include "Tovrask.Bravadon.Controllers/Shop/ShopCurrencyOfferControllers.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Bravadon.Views/Shop/ShopCurrencyUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float SecondsBeforeTokens = 1.5f;

}

ShopGemOfferController::ShopGemOfferController(const ShopPlace& place, const Config::ShopGemOfferConfig& config,
    std::shared_ptr<const Data::ShopPremiumCurrencyData> pack)
    : ShopOfferController(
          place, pack->HasPremiumView ? config.superPremiumOfferPrefab : config.premiumOfferPrefab, pack),
      config(config),
      pack(pack)
{
}

void ShopGemOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    auto data = DescribeCurrencyPack(*pack->RewardCurrency, pack->ShopCurrencyAsset, place.Context, place.AssetFactory);
    data.Price = pack->OfferFormattedPrice;
    if (pack->SecondaryRewardCurrency)
        DescribeBonusTokens(data, *pack->SecondaryRewardCurrency);

    Views::ShopCurrencyUiView& view = *As<Views::ShopCurrencyUiView>(&cell);
    view.SetViewData(data);
    Listen(view.OnPurchaseButtonClicked(), [this, &view] { Buy(view); });
    // AnnounceTokens blocks all touches until its popup opens. If another screen covers the shop, the popup opens
    // later. The player must be able to use the other screen.
    Listen(place.Screen.OnSentToBack, [this] { buyLockHandle.reset(); });
}

void ShopGemOfferController::DescribeBonusTokens(
    Views::ShopCurrencyViewData& data, const Data::CurrencyData& tokens) const
{
    const std::string icon = Logic::GetSpriteText(*tokens.Entry, place.Context.Application);
    const auto& offset = pack->ShopCurrencyAsset.secondaryRewardOffset;
    data.SecondaryRewardImage = GetTokenPile();
    data.SecondaryRewardOffset = {offset.x, offset.y};
    data.SecondaryRewardText = Localizer::Instance().GetText(config.bonusTokensLocalizationKey,
        Logic::GetFormattedRewardAmount(tokens.Amount), "<size=120%>" + icon + "</size>");
}

// Larger packs show a larger pile of tokens. ConcurrentNumber is 0 for the largest pack.
const AssetReference& ShopGemOfferController::GetTokenPile() const
{
    const auto& piles = place.AssetFactory.Load<Config::TokenCurrencyViewConfig>(
        Logic::GetCurrentTokenCreative(place.Context.Application).tokenViewConfig);
    switch (pack->ConcurrentNumber)
    {
    case 0:
        return piles.giantTokenPile;
    case 1:
        return piles.bigTokenPile;
    case 2:
        return piles.mediumTokenPile;
    default:
        return piles.smallTokenPile;
    }
}

void ShopGemOfferController::Dispose()
{
    ShopOfferController::Dispose();
    buyLockHandle.reset();
}

void ShopGemOfferController::Buy(const QQuickItem& cell)
{
    OnOfferClicked.Raise(pack);
    Push(NewInAppPurchaseBuyState(place.Context,
        {
            .InAppPurchaseData = pack->InAppPurchaseData,
            .OnBuySuccess = WhileAlive([this, &cell](const auto& purchase) { HandlePackBought(*purchase, cell); }),
        }));
}

void ShopGemOfferController::HandlePackBought(const Data::PurchaseData& purchase, const QQuickItem& cell)
{
    if (const auto* currencies = dynamic_cast<const Data::CurrencyPurchaseData*>(&purchase))
        AnimateCurrencies(*currencies, cell);
    if (pack->SecondaryRewardCurrency)
        AnnounceTokens();
    OnBuySuccess.Raise(pack);
}

void ShopGemOfferController::AnnounceTokens()
{
    buyLockHandle = place.Machine.TouchLocker.Lock();
    const auto showTokens = [this]
    {
        buyLockHandle.reset();
        Push(NewIapTokensReceivedPopupState(place.Context, pack->SecondaryRewardCurrency->Amount, GetTokenPile()));
    };
    // Before the popup opens, the gems fly to the currency bar.
    place.Timers.After(SecondsBeforeTokens, TimerBehaviourOnBackground::Pause, WhileAlive(showTokens));
}

ShopGoldOfferController::ShopGoldOfferController(const ShopPlace& place, const Config::ShopOfferConfig& config,
    std::shared_ptr<const Data::ShopSoftCurrencyData> pack)
    : ShopOfferController(place, config.offerPrefab, pack), pack(pack)
{
}

void ShopGoldOfferController::SetUpViewData(Views::ShopOfferSectionCellUiView& cell)
{
    auto data = DescribeCurrencyPack(*pack->RewardCurrency, pack->ShopCurrencyAsset, place.Context, place.AssetFactory);
    data.Price = Logic::GetOfferPriceText(*pack->PriceCurrency, place.Context.Application);

    Views::ShopCurrencyUiView& view = *As<Views::ShopCurrencyUiView>(&cell);
    view.SetViewData(data);
    Listen(view.OnPurchaseButtonClicked(), [this, &view] { Buy(view); });
}

void ShopGoldOfferController::Buy(const QQuickItem& cell)
{
    const auto onBought = [this, &cell](const auto& purchase)
    {
        AnimateCurrencies(*purchase, cell);
        OnBuySuccess.Raise(pack);
    };
    OnOfferClicked.Raise(pack);
    Push(NewShopCurrencyPopupState(place.Context,
        {
            .OfferReward = pack->RewardCurrency,
            .PriceCurrency = pack->PriceCurrency,
            .OnBuySuccess = WhileAlive(onBought),
            // The shop then closes the popup and shows the gem packs.
            .OnLackCurrency = WhileAlive([this] { OnRequestOpenShopStateGold.Raise(); }),
        }));
}

}
