#include "Tovrask.Bravadon.Controllers/Events/EventsEntryPoint.h"

#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventsStateModel.h"
#include "Tovrask.Bravadon.Logic/Home/HomeStateModel.h"
#include "Tovrask.Bravadon.Views/Events/EventsEntryPointUiView.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

void OpenEventsFromHome(Context& context, ScreenStack::ScreenMachine& machine, const Logic::HomeStateModel& home,
    Views::EventsEntryPointUiView& entryPoint)
{
    if (home.IsEventsButtonInteractable())
        return machine.PresentState(NewEventsState(context));

    entryPoint.ShowGenericNotificationMessage(
        home.EventsUnlockModel.GetEventsLockedTitle(), home.EventsUnlockModel.GetEventsLockedText());
}

void ShowEventsNotification(const Context& context, Logic::HomeStateModel& home, const std::string& endsInKey,
    Views::EventsEntryPointUiView& entryPoint)
{
    const bool isNotificationPending = home.ShowAfterTournamentEventsPopup();
    if (!isNotificationPending)
        return;

    home.SetEventsNotificationShown(); // If there is no event now, the notification does not appear later either.
    const Ref<Data::EventBaseData> event = home.GetFirstActiveEventData();
    const auto end = event ? Logic::GetEndTime(*event, *context.User.CurrentPlayer()) : std::nullopt;
    if (!end)
        return;

    const Localizer& localizer = Localizer::Instance();
    const auto& creative =
        Logic::GetEventCreative(context.Application.Catalogs, event->EventCreativeId).eventCreativeConfig;
    entryPoint.ShowGenericNotificationMessage(localizer.GetText(creative.eventTitleLocalizationKey),
        localizer.GetText(endsInKey, Logic::TimerTextGenerator::GetLocalizedTime(*end - DateTime::UtcNow())));
}

}
