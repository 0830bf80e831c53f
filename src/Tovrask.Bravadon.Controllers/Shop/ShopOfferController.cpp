#include "Tovrask.Bravadon.Controllers/Shop/ShopOfferController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopStateModels.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopTexts.h"
#include "Tovrask.Bravadon.Views/Shop/ShopCurrencyUiView.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

void ShopOfferController::Dispose()
{
    subscriptions.clear();
    countdown.reset();
}

void ShopOfferController::BindCountdown(
    Views::CountdownTimerUiView& view, std::optional<DateTime> endTime, const char* localizationKey)
{
    countdown.reset();
    view.SetActive(endTime.has_value());
    if (!endTime)
        return;

    countdown.emplace(Logic::CountdownTimerModel{.EndTime = *endTime, .LocalizationKey = localizationKey}, view,
        place.Timers.GetTimerFactory(TimerBehaviourOnBackground::Pause));
    countdown->OnTimerEnded.Add([this] { OnShopRefreshRequested.Raise(); });
}

void ShopOfferController::Push(State state) const { Need(place.Machine.CurrentState()).PushState(std::move(state)); }

void ShopOfferController::AnimateCurrencies(const Data::CurrencyPurchaseData& purchase, const QQuickItem& from) const
{
    CurrencyStatusController& bar = Need(place.Context.CurrencyStatusController);
    for (const Ref<Data::CurrencyData>& currency : purchase.CurrencyList)
    {
        bar.UiView().TriggerCurrencyAnimation(Host::Stage::Current().Screen().CenterOf(from), currency->Id());
        // The same reward must not fly again when the player returns to the hub.
        Logic::RemoveHubCurrencyReward(*place.Context.User.CurrentPlayer(), *currency);
    }
    bar.UpdateCurrencyStatus();
}

Views::ShopCurrencyViewData DescribeCurrencyPack(const Data::CurrencyData& reward,
    const Config::ShopCurrencyAsset& look, const Context& context, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    const AssetReference& effect = look.additionalVfxPrefab;
    return {
        .Reward = Logic::GetFormattedRewardAmount(reward, context.Application),
        .OfferTitle = Localizer::Instance().GetText(look.localizationKey),
        .DealImage = look.currencyImage,
        .DealVfx = effect.RuntimeKeyIsValid() ? &assetFactory.Load<AssetBundles::ViewTemplate>(effect) : nullptr,
        .LabelsData = {.ShowPopularLabel = look.showPopularLabel, .ShowBestValueLabel = look.showBestValueLabel},
    };
}

}
