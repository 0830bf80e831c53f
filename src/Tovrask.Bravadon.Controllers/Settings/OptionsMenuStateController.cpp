#include "Tovrask.Bravadon.Controllers/Settings/OptionsMenuStateController.h"

#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

OptionsMenuStateController::OptionsMenuStateController(
    Controllers::Context& context, std::optional<QPointF> gearPosition)
    : StateController(context, "OptionsMenuState", ScreenType::Transparent), gearPosition(gearPosition)
{
    // Even during the tutorial, the back button closes the menu, as a tap does.
    IgnoreTutorialBackButtonBehaviour = true;
}

void OptionsMenuStateController::OnCreate()
{
    StateController::OnCreate();
    Views::OptionsMenuStateUiView& view = UiView();
    if (gearPosition) // Otherwise, the menu stays beside the gear in the currency bar.
        view.SetOptionsPlace(*gearPosition);
    const Logic::NewsContentProvider& news = Context().Application.NewsContentProvider;
    view.SetNewsVisibility(news.CanShowNews());
    view.SetNewsNotificationVisibility(news.HasUnseenNews());

    Listen(view.OnBackgroundClicked(), [this] { PopStateIfNotLocked(); });
    Listen(view.OnOptionsClicked(), [this] { PopStateIfNotLocked(); }); // A second tap on the gear closes the menu.
    Listen(view.OnNewsButtonClicked(), [this] { ReplaceState(NewNewsState(Context())); });
    Listen(view.OnGameGuideClicked(), [this] { ReplaceState(NewGameGuideOrLoadingState(Context(), Machine())); });
    Listen(view.OnPlayerProfileClickedEvent(), [this] { ReplaceState(NewOwnProfileState(Context(), Id())); });
    Listen(view.OnSettingsButtonClicked(), [this] { ReplaceState(NewSettingsState(Context())); });
    Listen(view.OnDiscordClicked(), [this]
        { Context().NativeFactory.Application.OpenLink(GetStateAsset<Config::OptionsMenuStateConfig>().discordUrl); });
}

void OptionsMenuStateController::PopStateIfNotLocked()
{
    if (!Machine().TouchLocker.IsLocked())
        PopState();
}

State NewOptionsMenuState(Context& context) { return std::make_shared<OptionsMenuStateController>(context); }

State NewOptionsMenuState(Context& context, QPointF gear)
{
    return std::make_shared<OptionsMenuStateController>(context, gear);
}

}
