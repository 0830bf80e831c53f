#include "Tovrask.Bravadon.Controllers/Events/EventResultControllers.h"

#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventsPopupStateModel.h"
#include "Tovrask.Bravadon.Logic/Events/EventsStateModel.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

const Config::EventCreativeConfig& GetCreative(const Context& context, const std::string& id)
{
    return Logic::GetEventCreative(context.Application.Catalogs, id).eventCreativeConfig;
}

const AssetBundles::ViewTemplate* TryLoad(AssetBundles::IAssetLoaderFactory& assets, const AssetReference& view)
{
    return view.RuntimeKeyIsValid() ? &assets.Load<AssetBundles::ViewTemplate>(view) : nullptr;
}

}

void EventEndedFlowSolver::PresentNextState()
{
    PresentNextState(Logic::TakeEventReward(*context.User.CurrentPlayer(), context.Application));
}

void EventEndedFlowSolver::PresentPrestigeReward(int prestige)
{
    // RewardAmount is the sum of all parts of the reward. Here, the result of the event is the only part.
    PresentNextState({.TournamentResultRewardAmount = prestige, .RewardAmount = prestige});
}

void EventEndedFlowSolver::PresentNextState(const Logic::TournamentReward& reward)
{
    screenMachine.PresentState(
        reward.IsRewardAvailable()
            ? NewTournamentRewardState(context, {.SkipTournamentPlacement = true, .OverrideReward = reward})
            : NewHomeOrTournamentState(context));
}

// ---- The event has ended ----

EventEndedPopupStateController::EventEndedPopupStateController(
    Controllers::Context& context, std::string eventCreativeId)
    : StateController(context, "EventEndedPopupState", ScreenType::Transparent),
      EventCreativeId(std::move(eventCreativeId))
{
}

Task<> EventEndedPopupStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    const Config::EventCreativeConfig& creative = GetCreative(Context(), EventCreativeId);
    co_await MakeViewsAheadAsync(
        &AssetFactory(), {{.View = creative.eventEndedFrontCreative}, {.View = creative.eventEndedBackCreative}});
}

void EventEndedPopupStateController::OnCreate()
{
    StateController::OnCreate();
    const Config::EventCreativeConfig& creative = GetCreative(Context(), EventCreativeId);
    UiView().Init(TryLoad(AssetFactory(), creative.eventEndedFrontCreative),
        TryLoad(AssetFactory(), creative.eventEndedBackCreative));
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnOkButtonClicked(), [this] { PopState(); });
}

// ---- The event is lost ----

EventGameOverStateController::EventGameOverStateController(
    Controllers::Context& context, Ref<Data::EventBaseData> event)
    : StateController(context, "EventGameOverState", ScreenType::Opaque), LostEvent(std::move(event))
{
}

void EventGameOverStateController::OnCreate()
{
    StateController::OnCreate();
    Logic::SetEventCompleted(*LostEvent, *Context().User.CurrentPlayer(), /*hasWon=*/false);
    Listen(UiView().OnContinueButtonClicked(), &EventGameOverStateController::OnBackButtonPressed);
    UiView().Init(TryLoad(AssetFactory(), GetCreative(Context(), LostEvent->EventCreativeId).defeatCreativePrefab));
}

void EventGameOverStateController::OnBackButtonPressed()
{
    EventEndedFlowSolver(Context(), Machine()).PresentNextState();
}

// ---- The event is won ----

EventTokenRewardStateController::EventTokenRewardStateController(
    Controllers::Context& context, Ref<Data::EventBaseData> event)
    : StateController(context, "EventTokenRewardState", ScreenType::Opaque),
      EventData(std::move(event)),
      Model(context.Application, EventData->AmountOfTokenReward)
{
}

void EventTokenRewardStateController::OnCreate()
{
    StateController::OnCreate();
    Model.ClaimCurrencyReward(*EventData);
    Listen(UiView().OnCloseButtonClicked(), &EventTokenRewardStateController::OnBackButtonPressed);
    UiView().Init({
        .RewardSprite = RewardPictures(Context(), AssetFactory()).GetPile(*Model.RewardCurrencyData->Entry),
        .RewardAmount = Model.RewardCurrencyData->Amount,
        .EventSpecificCreative =
            TryLoad(AssetFactory(), GetCreative(Context(), EventData->EventCreativeId).victoryCreativePrefab),
    });
}

void EventTokenRewardStateController::OnBackButtonPressed()
{
    EventEndedFlowSolver(Context(), Machine()).PresentNextState();
}

// ---- The event needs energy ----

RestoreEventEnergyPopupStateController::RestoreEventEnergyPopupStateController(
    Controllers::Context& context, Ref<Data::EventBaseData> event)
    : StateController(context, "RestoreEventEnergyPopupState", ScreenType::Transparent),
      Model(std::move(event), context.Application.Banker)
{
}

std::optional<Data::CurrencyStatusSettings> RestoreEventEnergyPopupStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{.StatusBackgroundImageVisible = true};
}

void RestoreEventEnergyPopupStateController::OnCreate()
{
    StateController::OnCreate();
    // After the end of the event, the player could not use the energy.
    OfferWhile([popupModel = Logic::EventsPopupStateModel(Context().Application, Context().User, Model.Event)]
        { return popupModel.CanStartEvent(); });
    UiView().UpdatePriceTag(Model.GetRestoreEnergyPrice().Get());
    BindCountdown(UiView().RestoreEnergyTimer(), Model.Event->NextEnergyResetTime, [this] { PopState(); });
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnRestoreEnergy(), &RestoreEventEnergyPopupStateController::TryRestoreEnergy);
}

void RestoreEventEnergyPopupStateController::TryRestoreEnergy()
{
    if (CloseIfOfferHasEnded())
        return;

    // All energy may have returned while the device was asleep. Then the player would pay for nothing.
    Need(Context().Resetter).TryReset();
    if (Model.Event->IsFullEnergy())
        return PopState();
    if (!Model.TryPurchaseEnergy())
        return PushCurrencyShop(Context(), *this);

    OnPurchaseComplete.Raise();
    PopState();
}

State NewEventEndedPopupState(Context& context, std::string eventCreativeId)
{
    return std::make_shared<EventEndedPopupStateController>(context, std::move(eventCreativeId));
}

State NewEventGameOverState(Context& context, Ref<Data::EventBaseData> event)
{
    return std::make_shared<EventGameOverStateController>(context, std::move(event));
}

State NewEventTokenRewardState(Context& context, Ref<Data::EventBaseData> event)
{
    return std::make_shared<EventTokenRewardStateController>(context, std::move(event));
}

State NewRestoreEventEnergyPopupState(Context& context, Ref<Data::EventBaseData> event)
{
    return std::make_shared<RestoreEventEnergyPopupStateController>(context, std::move(event));
}

}
