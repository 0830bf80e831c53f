#include "Tovrask.Bravadon.Controllers/Events/EventsPopupStateController.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsStateConfigs.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Controllers/Armies/ArmyDraftScreens.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Events/PopupModifiers.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Events/EventsStateModel.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using AssetBundles::ViewTemplate;
using Data::EventState;

EventsPopupStateController::EventsPopupStateController(Controllers::Context& context, EventsPopupStateArgs args)
    : StateController(context, "EventsPopupState", ScreenType::Opaque),
      StateArgs(std::move(args)),
      model(context.Application, context.User, StateArgs.SelectedEventData)
{
}

Task<> EventsPopupStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    co_await MakeViewsAheadAsync(&AssetFactory(), {{.View = Creative().popupCreative}});
}

void EventsPopupStateController::OnCreate()
{
    StateController::OnCreate();
    Views::EventsPopupStateUiView& view = UiView();
    view.SetUp(CreateViewData());
    StartCountdowns();
    ShowModifiers();

    Listen(view.OnCloseButtonClicked(), &EventsPopupStateController::Close);
    Listen(view.OnPlayButtonClicked(), &EventsPopupStateController::OnPlayButtonClicked);
    Listen(view.OnInfoTooltipButtonClicked(), [this] { PresentInfoTooltip(/*isTutorial=*/false); });
    Listen(view.OnDepleteEnergyAnimationFinished, [this] { Machine().PresentState(NewDungeonState(Context())); });
}

void EventsPopupStateController::OnDestroy()
{
    StateController::OnDestroy();
    depleteEnergyLock.Unlock();
}

// After the player has bought energy, the event starts at once.
void EventsPopupStateController::OnIdle()
{
    if (!std::exchange(isBuyingEnergy, false))
        return;
    if (!model.CanStartEvent())
        return Close();

    StartCountdowns(); // TryStartEvent has stopped the countdowns.
    UiView().SetEnergy(model.GetEnergy());
    if (model.HasUserEnoughEnergy())
        TryStartEvent();
}

const Config::EventCreativeConfig& EventsPopupStateController::Creative() const
{
    return Logic::GetEventCreative(Context().Application.Catalogs, model.Event->EventCreativeId).eventCreativeConfig;
}

const Config::EventsPopupStateViewConfig& EventsPopupStateController::StateViewConfig()
{
    return AssetFactory().Load<Config::EventsPopupStateViewConfig>(Creative().eventsCreativePopupViewConfigReference);
}

const Config::EventsPopupAvailabilityViewConfig& EventsPopupStateController::Availability() const
{
    const auto& config = GetStateAsset<Config::EventsPopupViewConfig>();
    switch (model.Event->State)
    {
    case EventState::Active:
        return model.Event->HasEventEnded ? config.endedEventViewConfig : config.availableEventViewConfig;
    case EventState::Completed:
        return config.completedEventViewConfig;
    case EventState::InProgress:
        return config.inProgressEventViewConfig;
    default:
        throw NotSupportedException(Format("Not supported event state detected: {0}", NameOfValue(model.Event->State)));
    }
}

Views::EventsPopupViewData EventsPopupStateController::CreateViewData()
{
    const Localizer& localizer = Localizer::Instance();
    const Config::EventsPopupStateViewConfig& config = StateViewConfig();
    const AssetReference& conditions = config.eventConditionsTransform;
    return {
        .EventTitle = localizer.GetText(Creative().eventTitleLocalizationKey),
        .EventsDescription = localizer.GetText(Creative().eventDescriptionLocalizationKey),
        .WinCondition = model.GetWinConditionText(config.eventWinConditionsLocalizationKey),
        .PlayButtonText =
            localizer.GetText(Availability().bottomButtonLocalizationKey) + Availability().bottomButtonTextSuffix,
        .EventCompleted = model.Event->Completed(),
        .HasEventEnded = model.Event->HasEventEnded,
        .HidePlayButton = StateArgs.HidePlayButton,
        .ShowInfoTooltip = !config.infoTooltipLocalizationKey.empty(),
        .Energy = model.GetEnergy(),
        .MaximumEnergy = model.Event->EventMaximumEnergyValue,
        .ShouldSpendEnergy = model.ShouldSpendEnergy(),
        .CreativePrefab = &AssetFactory().Load<ViewTemplate>(Creative().popupCreative),
        .EventConditions = conditions.RuntimeKeyIsValid() ? &AssetFactory().Load<ViewTemplate>(conditions) : nullptr,
        .RewardData = CreateRewards(),
    };
}

std::vector<Views::EventsPopupRewardViewData> EventsPopupStateController::CreateRewards()
{
    const Logic::ApplicationContext& application = Context().Application;
    const Config::CurrenciesCatalog& currencies = *application.Catalogs.CurrenciesCatalog;
    const auto& config = GetStateAsset<Config::EventsPopupStateConfig>();
    const RewardPictures pictures(Context(), AssetFactory());
    const auto* event = dynamic_cast<const Data::EventData*>(model.Event.Get()); // Null for the dungeon.

    std::vector<Views::EventsPopupRewardViewData> rewards;
    const auto* chest = event ? application.Catalogs.ChestsCatalog->GetEntry(event->ChestRewardId) : nullptr;
    if (chest)
        rewards.push_back(CreateChestReward(*chest));
    const int tokens = model.Event->AmountOfTokenReward;
    if (tokens > 0 && Logic::IsTokenShopAvailable(application.Configurations.InitializationConfig.Get()))
        rewards.push_back({
            .RewardSprite = pictures.GetPile(Need(currencies.tokensEntry)),
            // For a dungeon, the number of tokens is hidden. Its islands give tokens, too.
            .RewardAmount = event ? std::to_string(tokens) : "",
            .ScaleMultiplier = config.tokenRewardsScaleMultiplier,
        });
    if (event && Creative().showUnknownGoldReward)
        rewards.push_back({
            .RewardSprite = pictures.GetPile(Need(currencies.softCurrency)),
            .RewardAmount = "?",
            .ScaleMultiplier = config.softCurrencyRewardsScaleMultiplier,
        });
    return rewards;
}

Views::EventsPopupRewardViewData EventsPopupStateController::CreateChestReward(const Config::ChestCatalogEntry& chest)
{
    const auto& chestView = AssetFactory().Load<Config::ChestUiViewConfig>(chest.uiViewConfig);
    return {
        .RewardSprite = model.Event->Completed() ? chestView.chestOpenSprite : chestView.chestClosedSprite,
        .ScaleMultiplier = GetStateAsset<Config::EventsPopupStateConfig>().chestRewardsScaleMultiplier,
    };
}

// When a countdown ends, the screen closes, because the shown event or energy is then outdated.
void EventsPopupStateController::StartCountdowns()
{
    BindCountdown(
        UiView().EventTimerUiView(), model.Event->HasEventEnded ? std::nullopt : model.GetEndTime(),
        [this] { Close(); }, Availability().eventTimerLocalizationKey);
    BindCountdown(UiView().EnergyRestoreTimerUiView(), model.GetEnergyResetTime(), [this] { Close(); });
}

void EventsPopupStateController::ShowModifiers()
{
    const auto* event = dynamic_cast<const Data::EventData*>(model.Event.Get());
    const auto& modifiers =
        event ? event->TournamentParameters->Modifiers : As<Data::DungeonEventData>(model.Event.Get())->GlobalModifiers;
    UiView().EnableLayoutWithModifiers(!modifiers.empty());
    ShowPopupModifiers(
        Context(), Machine(), *this, AssetFactory(), UiView().TournamentModifiersPanelUiView(), modifiers);
}

// If there is something special to explain about the event, the first press only shows a tooltip with the explanation.
// This happens only once, not once for each event.
void EventsPopupStateController::OnPlayButtonClicked()
{
    const bool hasExplanation = !StateViewConfig().infoTooltipLocalizationKey.empty();
    const bool wasExplanationShown = Context().User.CurrentPlayer()->Events->DidShowIncursionEventTooltip;
    if (hasExplanation && !wasExplanationShown)
        return PresentInfoTooltip(/*isTutorial=*/true);

    TryStartEvent();
}

void EventsPopupStateController::PresentInfoTooltip(bool isTutorial)
{
    // Despite its name, this flag is shared by all events that have an explanation.
    Context().User.CurrentPlayer()->Events->DidShowIncursionEventTooltip = true;
    Tooltip().PresentDescriptionTooltip(
        {
            .Source = &UiView().InfoTooltipTransform(),
            .TooltipSettings = UiView().InfoTooltipSettings(),
            .PrefabReference = GetStateAsset<Config::EventsPopupStateConfig>().infoTooltipUiView,
        },
        Localizer::Instance().GetText(StateViewConfig().infoTooltipLocalizationKey), /*onCloseCallback=*/{},
        isTutorial);
}

void EventsPopupStateController::TryStartEvent()
{
    if (!model.CanStartEvent())
        return Close();

    // If a countdown ended now, it would close this screen while the event starts.
    StopCountdown(UiView().EventTimerUiView());
    StopCountdown(UiView().EnergyRestoreTimerUiView());
    if (model.ShouldSpendEnergy() && !model.HasUserEnoughEnergy())
    {
        isBuyingEnergy = true;
        return PushState(NewRestoreEventEnergyPopupState(Context(), model.Event));
    }

    model.StartEvent();
    if (dynamic_cast<Data::DungeonEventData*>(model.Event.Get()))
        StartDungeonEvent();
    else
        StartTournamentEvent();
}

void EventsPopupStateController::StartTournamentEvent()
{
    const auto startTournament = CreateTournamentStart();
    if (!model.ShouldShowDraftSequence())
        return startTournament(/*draftedArmy=*/nullptr);

    // Analytics only listen while this screen exists. So the event that `startTournament` raises after the draft is too
    // late.
    OnEventTournamentTypeStart->Raise(model.GetTournamentParameters()->TournamentTypeId);
    model.PrepareDraft();
    const auto event = As<Data::EventData>(model.Event);
    Machine().PresentState(NewArmyDraftState(Context(),
        {
            .RandomSeed = event->DraftSeed,
            .Rerolls = event->DraftRerolls,
            .OnReroll = [event] { ++event->DraftRerolls; },
            .ContinueDraftRequested = startTournament,
        }));
}

// The returned function is also called at the end of a draft. This screen no longer exists then, so the function does
// not use the screen.
std::function<void(const Ref<Data::ArmyCollectionData>& draftedArmy)>
EventsPopupStateController::CreateTournamentStart() const
{
    return [&context = Context(), &machine = Machine(), model = model, onStart = OnEventTournamentTypeStart](
               const Ref<Data::ArmyCollectionData>& draftedArmy)
    {
        const Ref<Data::TournamentParametersData> parameters = model.GetTournamentParameters(draftedArmy);
        onStart->Raise(parameters->TournamentTypeId);
        TournamentStarter(machine, context)
            .StartTournament(parameters, As<Data::EventData>(model.Event.Get())->Opponents);
    };
}

void EventsPopupStateController::StartDungeonEvent()
{
    if (model.Event->State == EventState::InProgress)
    {
        OnDungeonEventContinue.Raise();
        return Machine().PresentState(NewDungeonState(Context()));
    }

    model.SpendEnergy();
    model.SetEventInProgress();
    OnDungeonEventStart.Raise();
    // During the animation, touches do nothing, and no other screen opens by itself. The lock ends with this screen.
    depleteEnergyLock = Machine().TouchLocker.Lock();
    IsIdle = false;
    UiView().StartDepleteEnergyTimeline();
}

void EventsPopupStateController::Close()
{
    if (Machine().RootState() == this) // The root screen cannot be popped.
        Machine().PresentState(NewEventsState(Context()));
    else
        PopState();
}

State NewEventsPopupState(Context& context, EventsPopupStateArgs args)
{
    return std::make_shared<EventsPopupStateController>(context, std::move(args));
}

}
