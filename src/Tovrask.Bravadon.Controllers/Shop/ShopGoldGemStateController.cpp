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

std::optional<Data::CurrencyStatusSettings> ShopGoldGemStateController::CurrencyStatusSettings()
{
    auto settings = ShopStateController::CurrencyStatusSettings();
    settings->SellsCurrencies = true;
    return settings;
}

Task<> ShopGoldGemStateController::LoadAsync()
{
    co_await ShopStateController::LoadAsync();
    const auto& config = GetStateAsset<Config::ShopGoldGemStateConfig>();
    const int gemPackCount = static_cast<int>(Model.GetGemPacks(*config.currencyConfig).size());
    const int goldPackCount = static_cast<int>(Model.GetGoldPacks(*config.currencyConfig).size());
    // The largest gem pack has a view of its own. Without a connection, there are no gem packs.
    const int otherGemPackCount = std::max(0, gemPackCount - 1);
    std::vector<ViewOrder> cells{
        {.View = config.gemOfferConfig->superPremiumOfferPrefab},
        {.View = config.gemOfferConfig->premiumOfferPrefab, .Count = otherGemPackCount},
        {.View = config.goldOfferConfig->offerPrefab, .Count = goldPackCount},
    };
    co_await MakeViewsAheadAsync(&AssetFactory(), std::move(cells));
}

void ShopGoldGemStateController::OnCreate()
{
    ShopStateController::OnCreate();
    const auto& config = GetStateAsset<Config::ShopGoldGemStateConfig>();
    if (HasNotice())
        Scroller().AddText(*config.shopTokenNotificationTextConfig);
    AddGemPacks(config);
    AddGoldPacks(config);
    Scroller().ReloadData();
    if (StateArgs.ScrollTo == Data::ShopSectionType::SoftCurrencies)
        UiView().OfferList().ScrollToBottom(); // The gold packs are below the gem packs.
}

void ShopGoldGemStateController::AddGemPacks(const Config::ShopGoldGemStateConfig& config)
{
    const auto packs = Model.GetGemPacks(*config.currencyConfig);
    if (packs.empty() && config.shopNoInternetTextConfig)
        Scroller().AddText(*config.shopNoInternetTextConfig);
    for (const auto& pack : packs)
        Scroller().Add<ShopGemOfferController>(*config.gemOfferConfig, pack);
}

void ShopGoldGemStateController::AddGoldPacks(const Config::ShopGoldGemStateConfig& config)
{
    const auto packs = Model.GetGoldPacks(*config.currencyConfig);
    if (!packs.empty())
        Scroller().AddText(*config.goldHeadingConfig);
    for (const auto& pack : packs)
    {
        auto& offer = Scroller().Add<ShopGoldOfferController>(*config.goldOfferConfig, pack);
        offer.OnRequestOpenShopStateGold.Add([this] { ReturnToGemPacks(); });
    }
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
