#pragma once

#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Events/EventResultModels.h"
#include "Tovrask.Bravadon.Views/Events/EventResultUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Opens the screen that follows the end of an event. If the event has brought prestige points, this is the reward
// screen, otherwise the home screen or a tournament that was interrupted.
class EventEndedFlowSolver
{
public:
    EventEndedFlowSolver(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine)
        : context(context), screenMachine(screenMachine)
    {
    }

    void PresentNextState();                  // The player first leaves the event that is in progress.
    void PresentPrestigeReward(int prestige); // for an event that was already left

private:
    void PresentNextState(const Logic::TournamentReward& reward);

    Controllers::Context& context;
    ScreenStack::ScreenMachine& screenMachine;
};

// Shows on the home screen that the time of a dungeon is over.
class EventEndedPopupStateController : public StateController<Views::EventEndedPopupStateUiView>
{
public:
    EventEndedPopupStateController(Controllers::Context& context, std::string eventCreativeId);

    const std::string EventCreativeId;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
};

class EventGameOverStateController : public StateController<Views::EventGameOverStateUiView>
{
public:
    EventGameOverStateController(Controllers::Context& context, Ref<Data::EventBaseData> event);

    const Ref<Data::EventBaseData> LostEvent;

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override;
};

class EventTokenRewardStateController : public StateController<Views::EventTokenRewardStateUiView>
{
public:
    EventTokenRewardStateController(Controllers::Context& context, Ref<Data::EventBaseData> event);

    const Ref<Data::EventBaseData> EventData;
    Logic::EventTokenRewardStateModel Model;

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override;
};

class RestoreEventEnergyPopupStateController : public StateController<Views::RestoreEventEnergyPopupStateUiView>
{
public:
    RestoreEventEnergyPopupStateController(Controllers::Context& context, Ref<Data::EventBaseData> event);

    Logic::RestoreEventEnergyPopupModel Model;
    Event<> OnPurchaseComplete;

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;

private:
    void TryRestoreEnergy();
};

}
