#include "Tovrask.Bravadon.Controllers/SpecialOffers/OfferTierStateController.h"

#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOfferStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferCellControllers.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

OfferTierStateController::OfferTierStateController(const OfferTierStateArgs& args, Controllers::Context& context)
    : ShopStateController(context, "OfferTierState", {.IsPopup = true, .SourceStateId = args.SourceStateId}),
      Model(context.User, context.Application, Need(args.SpecialOfferData).Id)
{
}

Task<> OfferTierStateController::LoadAsync()
{
    co_await ShopStateController::LoadAsync();
    Model.UpdateOfferData();
    if (!Model.OfferData())
        co_return; // The offer has ended. This page closes as soon as it has opened.

    std::vector<ViewOrder> cells{{
        .View = GetStateAsset<Config::TierStateConfig>().tierPrefab,
        .Count = static_cast<int>(Model.OfferData()->Packs.size()),
    }};
    co_await MakeViewsAheadAsync(&AssetFactory(), std::move(cells));
}

void OfferTierStateController::OnCreate()
{
    ShopStateController::OnCreate();
    schedule.clear(); // Without a schedule, challenges of friends are not shown before the player has left this screen.
    Listen(UiView().OfferList().SeenDetector.OnOfferSeen, [this] { Model.AddSpecialOfferTierShowStatistic(); });
    const auto isAvailable = [this]
    {
        if (!Model.OfferData())
            return true; // The offer was bought. CloseIfGone closes this page, so no message is needed.
        return !Logic::HasExpired(*Model.OfferData());
    };
    OfferWhile(isAvailable);
    ShowPacks();
}

void OfferTierStateController::OnTransitionInCompleted()
{
    ShopStateController::OnTransitionInCompleted();
    CloseIfGone();
}

void OfferTierStateController::ShowPacks()
{
    if (!Model.OfferData())
        return;

    const auto& config = GetStateAsset<Config::TierStateConfig>();
    UiView().SetTitle(Model.OfferData()->LocalizedTitle);
    Scroller().Clear();
    for (const auto& tier : Model.GetPacks())
    {
        auto& cell = Scroller().Add<TierPackController>(config.tierPrefab, *config.specialOffersDefaultConfig, tier);
        cell.OnShopRefreshRequested.Add([this] { UpdateOffer(); });
    }
    Scroller().ReloadData();
}

void OfferTierStateController::UpdateOffer()
{
    Model.UpdateOfferData();
    ShowPacks();
    CloseIfGone();
}

// A covered screen cannot close. It closes when it is in front again.
void OfferTierStateController::CloseIfGone()
{
    if (!Model.OfferData() && Machine().CurrentState() == this)
        PopState();
}

State NewOfferTierState(Context& context, OfferTierStateArgs args)
{
    return std::make_shared<OfferTierStateController>(args, context);
}

}
