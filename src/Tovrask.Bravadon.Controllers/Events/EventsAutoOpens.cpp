#include "Tovrask.Bravadon.Controllers/Events/EventsAutoOpens.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Events/EventResultControllers.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventsStateModel.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Views/Events/EventsEntryPointUiView.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using AutoOpenStates::IAutoOpenState;
using ScreenStack::IStateBase;
using ScreenStack::ScreenMachine;

namespace
{

class UnlockEventsAutoOpen : public IAutoOpenState
{
public:
    UnlockEventsAutoOpen(Context& context, ScreenMachine& machine, Logic::EventsUnlockModel& unlocks,
        Views::EventsEntryPointUiView& entryPoint)
        : context(context), machine(machine), unlocks(unlocks), entryPoint(entryPoint)
    {
    }

    std::string StateId() const override { return "EventsState"; }
    bool ShouldShow(IStateBase*, IStateBase&) override { return !unlocks.GetFreshUnlockedEvents().empty(); }

    void Show() override
    {
        if (unlocks.IsAnyEventUnlockedThroughPersistence()) // The animation only shows how the first events unlock.
            return PresentEventsState();

        touchLock = machine.TouchLocker.Lock();
        animationSubscription =
            entryPoint.OnUnlockAnimationFinished.Subscribe([this] { HandleEventsUnlockAnimationFinished(); });
        entryPoint.PlayUnlockAnimation();
    }

private:
    void HandleEventsUnlockAnimationFinished()
    {
        animationSubscription.End(); // An event allows a running handler to end its own subscription.
        touchLock.Unlock();
        context.User.CurrentPlayer()->Events->ShowEventsNotificationOnHome = false; // The player now sees the events.
        PresentEventsState();
    }

    void PresentEventsState()
    {
        unlocks.SetEventUnlockAnimationAsSeen(unlocks.GetFreshUnlockedEvents(), *context.User.CurrentPlayer());
        machine.PresentState(NewEventsState(context, {.IsInUnlockFlow = true}));
    }

    Context& context;
    ScreenMachine& machine;
    Logic::EventsUnlockModel& unlocks;
    Views::EventsEntryPointUiView& entryPoint;
    ScreenStack::LockHandle touchLock;
    Subscription animationSubscription;
};

std::shared_ptr<Data::GridRewardChestPresent> GrantChest(const Context& context, const Config::ChestCatalogEntry& chest)
{
    const Logic::ApplicationContext& application = context.Application;
    const auto present = std::make_shared<Data::GridRewardChestPresent>();
    present->Chest = &chest;
    present->Rewards =
        Logic::ChestOpener(*context.User.CurrentPlayer(), application, application.Banker).OpenChest(chest);
    return present;
}

std::shared_ptr<Data::GridRewardCurrencyPresent> GrantTokens(const Logic::ApplicationContext& application, int amount)
{
    const auto tokens = New<Data::CurrencyData>(application.Catalogs.CurrenciesCatalog->tokensEntry, amount);
    application.Banker.GiveCurrency(*tokens);
    const auto present = std::make_shared<Data::GridRewardCurrencyPresent>();
    present->Rewards = {tokens};
    present->IsAlreadyRewarded = true;
    return present;
}

// Grants all rewards before the first one is shown, so that no reward is lost if the game is closed. The game could not
// grant them later, because the player has already left the event.
Presents GrantEventRewards(const Context& context, const Data::EventData& event)
{
    const Logic::ApplicationContext& application = context.Application;
    Presents presents;
    if (const Config::ChestCatalogEntry* chest = application.Catalogs.ChestsCatalog->GetEntry(event.ChestRewardId))
        Guard([&] { presents.push_back(GrantChest(context, *chest)); }); // After an error, the tokens are still given.
    if (event.AmountOfTokenReward > 0 &&
        Logic::IsTokenShopAvailable(application.Configurations.InitializationConfig.Get()))
        presents.push_back(GrantTokens(application, event.AmountOfTokenReward));
    if (presents.empty())
        return presents;

    application.Players.SavePlayerSoon(context.User.CurrentPlayer());
    const std::string& analyticsId = Logic::GetEventCreative(application.Catalogs, event.EventCreativeId).analyticsId;
    application.Banker.OnPresentsGranted.Raise(presents,
        {.Source = Data::RewardSource::Event, .CustomData = Data::EventRewardAnalyticsCustomData{analyticsId}});
    return presents;
}

void LeaveEventInProgress(Context& context, ScreenMachine& machine)
{
    Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const Ref<Data::EventBaseData> event = Logic::GetEventInProgress(player.Events);
    Logic::ExitEventInProgress(player, context.Application.Tournament.Handler);
    const auto* tournamentEvent = dynamic_cast<const Data::EventData*>(event.Get());
    if (!tournamentEvent) // The event was a dungeon. Its rewards are granted on its own screens.
        return machine.PresentState(NewEventsState(context));

    const Presents presents = event->Completed() ? GrantEventRewards(context, *tournamentEvent) : Presents();
    const EventsPopupStateArgs popup{.SelectedEventData = event, .AddEventCompletedBqEvent = event->Completed()};
    if (presents.empty())
        return machine.CurrentState()->PushState(NewEventsPopupState(context, popup));

    // At the end, the popup replaces the screen that shows the last reward.
    RewardSequence::Start(context, machine, presents, {.source = Data::RewardSource::Event},
        [&context, &machine, popup] { machine.CurrentState()->ReplaceState(NewEventsPopupState(context, popup)); });
}

}

std::shared_ptr<IAutoOpenState> NewUnlockEventsAutoOpen(Context& context, ScreenMachine& machine,
    Logic::EventsUnlockModel& unlocks, Views::EventsEntryPointUiView& entryPoint)
{
    return std::make_shared<UnlockEventsAutoOpen>(context, machine, unlocks, entryPoint);
}

std::shared_ptr<IAutoOpenState> NewEventEndedAutoOpen(Context& context, ScreenMachine& machine)
{
    return std::make_shared<AutoOpen>(
        "EventEndedPopupState",
        [&context] { return !context.User.CurrentPlayer()->Events->PendingEndedEvents.empty(); },
        [&context, &machine]
        {
            List<std::string>& pending = context.User.CurrentPlayer()->Events->PendingEndedEvents;
            const std::string creativeId = pending.front();
            pending.Remove(creativeId);
            machine.CurrentState()->PushState(NewEventEndedPopupState(context, creativeId));
        });
}

std::shared_ptr<IAutoOpenState> NewUnpaidPrestigeAutoOpen(Context& context, ScreenMachine& machine)
{
    return std::make_shared<AutoOpen>(
        "TournamentRewardState",
        [&context]
        {
            const Ref<Data::EventsData>& events = context.User.CurrentPlayer()->Events;
            return events && events->UnpaidPrestige > 0;
        },
        [&context, &machine]
        {
            Data::PlayerUserData& player = *context.User.CurrentPlayer();
            Logic::ExitEventInProgress(player, context.Application.Tournament.Handler);
            const int prestige = player.Events->UnpaidPrestige.value(); // The reward screen resets this value.
            // Nothing plays yet, and the reward screen of an event starts no music.
            context.MusicController.PlayMainThemeMusic(context.User, context.Application.Catalogs);
            EventEndedFlowSolver(context, machine).PresentPrestigeReward(prestige);
        });
}

std::shared_ptr<IAutoOpenState> NewEventsAutoOpen(Context& context, ScreenMachine& machine)
{
    return std::make_shared<AutoOpen>(
        "EventsPopupState",
        [&context]
        {
            // If the event no longer exists, there is nothing to open, but the player must leave it.
            Need(context.Resetter).EventsUpdater.CleanupObsoleteActiveEvent();
            return Logic::GetEventInProgress(context.User.CurrentPlayer()->Events) != nullptr;
        },
        [&context, &machine] { LeaveEventInProgress(context, machine); });
}

}
