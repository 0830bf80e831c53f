#pragma once

#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Events/EventsPopupStateModel.h"
#include "Tovrask.Bravadon.Views/Events/EventsPopupStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
struct EventCreativeConfig;
struct EventsPopupAvailabilityViewConfig;
struct EventsPopupStateViewConfig;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows one event and starts it.
class EventsPopupStateController : public StateController<Views::EventsPopupStateUiView>
{
public:
    EventsPopupStateController(Controllers::Context& context, EventsPopupStateArgs args);

    const EventsPopupStateArgs StateArgs;

    // Raised with the type of the tournament. If there is a draft, it is raised again at the draft's end, when this
    // screen no longer exists.
    const std::shared_ptr<Event<std::string>> OnEventTournamentTypeStart = std::make_shared<Event<std::string>>();
    Event<> OnDungeonEventStart;
    Event<> OnDungeonEventContinue;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnIdle() override;

private:
    const Config::EventCreativeConfig& Creative() const;
    const Config::EventsPopupStateViewConfig& StateViewConfig();
    const Config::EventsPopupAvailabilityViewConfig& Availability() const;
    Views::EventsPopupViewData CreateViewData();
    std::vector<Views::EventsPopupRewardViewData> CreateRewards();
    Views::EventsPopupRewardViewData CreateChestReward(const Config::ChestCatalogEntry& chest);
    void StartCountdowns();
    void ShowModifiers();

    void OnPlayButtonClicked();
    void PresentInfoTooltip(bool isTutorial);
    void TryStartEvent();
    void StartTournamentEvent();
    std::function<void(const Ref<Data::ArmyCollectionData>& draftedArmy)> CreateTournamentStart() const;
    void StartDungeonEvent();
    void Close();

    Logic::EventsPopupStateModel model;
    bool isBuyingEnergy = false;
    ScreenStack::LockHandle depleteEnergyLock;
};

}
