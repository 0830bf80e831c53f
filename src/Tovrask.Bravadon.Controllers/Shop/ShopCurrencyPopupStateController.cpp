#include "Tovrask.Bravadon.Controllers/Shop/ShopCurrencyPopupStateController.h"

#include "Tovrask.Bravadon.Config/Shop/ShopPopupStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopOfferController.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopStateModels.h"
#include "Tovrask.Bravadon.Logic/Shop/SoftCurrencyOfferBuyHandler.h"

namespace Tovrask::Bravadon::Controllers
{

ShopCurrencyPopupStateController::ShopCurrencyPopupStateController(
    ShopCurrencyPopupStateArgs args, Controllers::Context& context)
    : ShopPopupController(context, "ShopCurrencyPopupState", args), StateArgs(std::move(args))
{
}

void ShopCurrencyPopupStateController::OnCreate()
{
    ShopPopupController::OnCreate();
    const Data::CurrencyData& reward = *StateArgs.OfferReward;
    const auto& looks = *GetStateAsset<Config::ShopCurrencyPopupStateConfig>().currencyConfig;
    UiView().SetData(DescribeCurrencyPack(
        reward, Logic::GetCurrencyAsset(reward, looks, Context().Application), Context(), AssetFactory()));
}

bool ShopCurrencyPopupStateController::TryBuy()
{
    Logic::SoftCurrencyOfferBuyHandler handler(Context().Application.Banker, PriceCurrency, StateArgs.OfferReward);
    // BuyPack raises OnBuySuccess before it returns, so the handler can be a local object.
    handler.OnBuySuccess.Add(
        [this](const std::shared_ptr<const Data::PurchaseData>& purchase)
        {
            if (StateArgs.OnBuySuccess)
                StateArgs.OnBuySuccess(std::static_pointer_cast<const Data::CurrencyPurchaseData>(purchase));
            PopState();
        });
    return handler.BuyPack();
}

State NewShopCurrencyPopupState(Context& context, ShopCurrencyPopupStateArgs args)
{
    return std::make_shared<ShopCurrencyPopupStateController>(std::move(args), context);
}

}
