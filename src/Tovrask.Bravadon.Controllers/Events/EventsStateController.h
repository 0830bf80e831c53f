#pragma once

#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Events/EventsStateModel.h"
#include "Tovrask.Bravadon.Views/Events/EventsStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class EventsStateController : public StateController<Views::EventsStateUiView>, public ITabNavigation
{
public:
    EventsStateController(Controllers::Context& context, EventsStateArgs args);

    const bool IsInUnlockFlow;
    Event<Ref<Data::EventBaseData>> OnEventClick;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;
    TabFamily GetNavigationType() const override { return TabFamily::Events; }

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnBringToFront() override;
    void OnBackButtonPressed() override;

private:
    void SetUpEventCell(Views::EventBaseCellUiView* card, int index);
    void StartCountdown(Views::CountdownTimerUiView& timer, std::optional<DateTime> end, const std::string& textKey);
    std::string GetStatusText(const Logic::EventCellData& cell, const std::string& textKey) const;
    std::string GetAdditionalText(const Logic::EventCellData& cell) const;
    void PlayUnlockSequence();
    void HandleEventCellClick(int index);
    void Refresh();

    Logic::EventsStateModel stateModel;
    bool isRefreshing = false;
};

}
