#include "Tovrask.Bravadon.Controllers/Shop/ShopGoldGemStateController.h"

#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopCurrencyOfferControllers.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr double SecondsToGemPacks = 0.45;

}

ShopGoldGemStateController::ShopGoldGemStateController(ShopStateArgs args, Controllers::Context& context)
    : ShopGoldGemStateController(context, "ShopGoldGemState", std::move(args), /*offersTokens=*/true)
{
}

ShopGoldGemStateController::ShopGoldGemStateController(
    Controllers::Context& context, std::string id, ShopStateArgs args, bool offersTokens)
    : ShopStateController(context, std::move(id), std::move(args)),
      Model(context.User, context.Application, offersTokens)
{
}

Task<> ShopGoldGemStateController::LoadAsync()
{
    co_await ShopStateController::LoadAsync();
    const auto& config = GetStateAsset<Config::ShopGoldGemStateConfig>();
    const int gemPackCount = static_cast<int>(Model.GetGemPacks(*config.currencyConfig).size());
    const int goldPackCount = static_cast<int>(Model.GetGoldPacks(*config.currencyConfig).size());
    std::vector<ViewOrder> cells{
        {config.gemOfferConfig->superPremiumOfferPrefab}, // only for the largest gem pack
        {config.gemOfferConfig->premiumOfferPrefab, std::max(0, gemPackCount - 1)},
        {config.goldOfferConfig->offerPrefab, goldPackCount},
    };
    co_await MakeViewsAheadAsync(&AssetFactory(), std::move(cells));
}

void ShopGoldGemStateController::OnCreate()
{
    ShopStateController::OnCreate();
    const auto& config = GetStateAsset<Config::ShopGoldGemStateConfig>();
    const auto gemPacks = Model.GetGemPacks(*config.currencyConfig);
    const auto goldPacks = Model.GetGoldPacks(*config.currencyConfig);

    if (HasNotice())
        Scroller().AddText(*config.shopTokenNotificationTextConfig);
    if (gemPacks.empty() && config.shopNoInternetTextConfig)
        Scroller().AddText(*config.shopNoInternetTextConfig);
    for (const auto& pack : gemPacks)
        Scroller().Add<ShopGemOfferController>(*config.gemOfferConfig, pack);

    if (!goldPacks.empty())
        Scroller().AddText(*config.goldHeadingConfig);
    for (const auto& pack : goldPacks)
        Scroller()
            .Add<ShopGoldOfferController>(*config.goldOfferConfig, pack)
            .OnRequestOpenShopStateGold.Add([this] { ReturnToGemPacks(); });

    Scroller().ReloadData();
    if (StateArgs.ScrollTo == Data::ShopSectionType::SoftCurrencies)
        UiView().OfferList().ScrollToBottom();
}

void ShopGoldGemStateController::ReturnToGemPacks()
{
    if (Machine().CurrentState() != this) // The popup of a gold pack is open.
        Machine().CurrentState()->PopState();
    UiView().OfferList().ScrollView().GlideTo(/*target=*/0, SecondsToGemPacks);
}

State NewShopGoldGemState(Context& context, ShopStateArgs args)
{
    return std::make_shared<ShopGoldGemStateController>(std::move(args), context);
}

void PushCurrencyShop(Context& context, IStateBase& screen, Data::ShopSectionType section, std::string sourceStateId)
{
    if (sourceStateId.empty())
        sourceStateId = screen.Id();
    screen.PushState(
        NewShopGoldGemState(context, {.IsPopup = true, .SourceStateId = sourceStateId, .ScrollTo = section}));
}

}
