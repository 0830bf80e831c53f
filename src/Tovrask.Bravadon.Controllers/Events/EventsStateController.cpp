#include "Tovrask.Bravadon.Controllers/Events/EventsStateController.h"

#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsStateConfigs.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::EventState;
using Logic::EventCellData;
using Card = Views::EventBaseCellUiView;

namespace
{

struct Badge
{
    const char* key;
    int gradientIndex;
};

// Indexed by the type of the cell.
constexpr Badge Badges[] = {{"events.daily_event", 17}, {"events.weekly_event", 18}, {"events.limited_time_event", 27}};
constexpr int DisabledGradientIndex = 28;

std::pair<Card::Availability, const Config::EventAvailabilityViewConfig&> GetAvailability(
    const EventCellData& cell, const Config::EventViewConfig& config)
{
    if (cell.IsDisabled())
        return {Card::Locked, config.lockedEventViewConfig};

    switch (cell.EventData->State)
    {
    case EventState::Upcoming:
        return {Card::Upcoming, config.upcomingEventViewConfig};
    case EventState::Active:
        return {Card::Active, config.activeEventViewConfig};
    case EventState::Completed:
        return {Card::Completed, config.completedEventViewConfig};
    case EventState::InProgress:
        return {Card::InProgress, config.inProgressEventConfig};
    }
    throw NotSupportedException(Format("Not event availability config for event of type: {0} and state: {1}",
        "EventCellData", static_cast<int>(cell.EventData->State)));
}

bool IsActive(const EventCellData& cell) { return cell.EventData && cell.EventData->State == EventState::Active; }

}

EventsStateController::EventsStateController(Controllers::Context& context, EventsStateArgs args)
    : StateController(context, "EventsState", ScreenType::Opaque),
      IsInUnlockFlow(args.IsInUnlockFlow),
      stateModel(context.Application, context.User)
{
}

std::optional<Data::CurrencyStatusSettings> EventsStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{
        .AllowCurrencyRedirects = true,
        .StatusBackgroundImageVisible = true,
        .TokensVisible = Logic::IsValid(Logic::GetTokenCycle(Context().Application).Get()),
        .OnCloseButtonClicked = [this] { OnBackButtonPressed(); },
    };
}

Task<> EventsStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    stateModel.Refresh();
    std::vector<ViewOrder> creatives;
    for (int i = 0; i < stateModel.GetCountOfEvents(); ++i)
    {
        const std::string& id = stateModel.GetEventCellDataByIndex(i).EventCreativeId;
        creatives.push_back({.View = Logic::GetEventCreative(Context().Application.Catalogs, id)
                                         .eventCreativeConfig.eventsCreativeBackgroundReference});
    }
    co_await MakeViewsAheadAsync(&AssetFactory(), std::move(creatives));
}

void EventsStateController::OnCreate()
{
    StateController::OnCreate();
    schedule = {NewFriendlyChallengeRequestAutoOpen(Context(), Machine())};
    stateModel.MarkEventsScreenAsSeenByUser();
    Listen(UiView().OnCellLoad, &EventsStateController::SetUpEventCell);
    Listen(UiView().OnCellClicked, &EventsStateController::HandleEventCellClick);
}

void EventsStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    stateModel.Refresh();
    UiView().ReloadData(stateModel.GetCountOfEvents());
    if (IsInUnlockFlow) // The animation shows which events the player has just unlocked.
        PlayUnlockSequence();
}

void EventsStateController::OnBackButtonPressed() { Machine().PresentState(NewHomeOrTournamentState(Context())); }

void EventsStateController::SetUpEventCell(Card* card, int index)
{
    const EventCellData& cell = stateModel.GetEventCellDataByIndex(index);
    const auto& creative =
        Logic::GetEventCreative(Context().Application.Catalogs, cell.EventCreativeId).eventCreativeConfig;
    const auto [availability, texts] = GetAvailability(cell, GetStateAsset<Config::EventViewConfig>());
    const Badge& badge = Badges[static_cast<size_t>(cell.CellType)];
    const Localizer& localizer = Localizer::Instance();
    card->SetUp({
        .EventName = localizer.GetText(creative.eventTitleLocalizationKey),
        .BottomStatusText = GetStatusText(cell, texts.openTextLocalizationKey),
        .BadgeText = localizer.GetText(badge.key),
        .AdditionalText = GetAdditionalText(cell),
        .BadgeGradientIndex = cell.IsDisabled() ? DisabledGradientIndex : badge.gradientIndex,
        .Availability = availability,
        .EventCreativeBackground =
            &AssetFactory().Load<AssetBundles::ViewTemplate>(creative.eventsCreativeBackgroundReference),
    });
    if (IsInUnlockFlow && IsActive(cell))
        card->PlayUnlockHighlightTimeline();
    StartCountdown(card->EventTimerUiView(), cell.TimerDate, texts.timeLocalizationKey);
}

// An empty key hides the countdown of a completed event. The hidden countdown still runs, because at its end, Refresh
// must show the next event.
void EventsStateController::StartCountdown(
    Views::CountdownTimerUiView& timer, std::optional<DateTime> end, const std::string& textKey)
{
    BindCountdown(
        timer, end, [this] { Refresh(); }, textKey);
    timer.SetActive(end > DateTime::UtcNow() && !textKey.empty());
}

std::string EventsStateController::GetStatusText(const EventCellData& cell, const std::string& textKey) const
{
    if (!cell.IsDisabled())
        return Localizer::Instance().GetText(textKey);
    if (!cell.IsLocked) // The player has unlocked this kind of event, but there is no event now.
        return {};

    const Logic::ApplicationContext& application = Context().Application;
    const Logic::UnlockablesUnlockModel unlocks(Context().User, application.Catalogs, application.Configurations);
    const auto& unlockable =
        Need(Logic::GetEventCreative(application.Catalogs, cell.EventCreativeId).unlockableCatalogEntry);
    return Localizer::Instance().GetText(
        textKey, unlocks.GetPointRequirementByUnlockableId(unlockable.id), unlocks.GetPrestigePointsSpriteText());
}

std::string EventsStateController::GetAdditionalText(const EventCellData& cell) const
{
    const std::optional<TimeSpan> best = stateModel.GetBestSurvivalTime(cell);
    if (!best)
        return {};

    return Localizer::Instance().GetText(GetStateAsset<Config::EventsStateConfig>().bestResultLocalizationKey,
        Logic::TimerTextGenerator::GetLocalizedTime(*best));
}

void EventsStateController::PlayUnlockSequence()
{
    std::vector<Card*> cards;
    for (int i = 0; i < stateModel.GetCountOfEvents(); ++i)
    {
        Card* const card = UiView().GetCellByIndex(i); // Null while the card is not visible.
        if (card && IsActive(stateModel.GetEventCellDataByIndex(i)))
            cards.push_back(card);
    }

    UiView().PlayUnlockEventSequence(cards);
}

void EventsStateController::HandleEventCellClick(int index)
{
    const Ref<Data::EventBaseData> event = stateModel.GetEventCellDataByIndex(index).EventData;
    if (!event || event->State == EventState::Upcoming)
        return Need(UiView().GetCellByIndex(index)).PlayLockedAnimation();

    OnEventClick.Raise(event);
    PushState(NewEventsPopupState(Context(), {.SelectedEventData = event}));
}

// Refreshes only once, even if several events end at the same time. Never called behind another screen, because the
// countdowns pause there.
void EventsStateController::Refresh()
{
    if (std::exchange(isRefreshing, true))
        return;

    Need(Context().Resetter).TryReset(); // Replaces the events. The automatic reset may come too late for the screen.
    Machine().PresentState(NewEventsState(Context()));
}

State NewEventsState(Context& context, EventsStateArgs args)
{
    return std::make_shared<EventsStateController>(context, args);
}

}
