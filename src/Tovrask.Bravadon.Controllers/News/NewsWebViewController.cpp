#include "Tovrask.Bravadon.Controllers/News/NewsWebViewController.h"

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr TimeSpan LongestLoad = TimeSpan::FromSeconds(10);
constexpr TimeSpan SettleTime = TimeSpan::FromMilliseconds(400);

}

NewsWebViewController::NewsWebViewController(Context& context, ScreenStack::ScreenMachine& screenMachine,
    ScreenStack::IStateBase& screen, Views::NewsStateUiView& view)
    : context(context),
      screenMachine(screenMachine),
      screen(screen),
      view(view),
      model(context.User, context.Application, Localizer::Instance().Language()),
      rewards(std::make_shared<NewsRewardsController>(context, screenMachine))
{
    subscriptions.push_back(screen.OnTransitionInComplete.Subscribe([this] { ComeToFront(); }));
    subscriptions.push_back(screen.OnTransitionOutStart.Subscribe([this] { GoToBack(); }));
    subscriptions.push_back(model.OnMetadataFetched.Subscribe(
        [this](bool hasSucceeded)
        {
            if (!hasSucceeded)
                return HandleConnectionError();
            UpdateNewsMetadata();
            ShowIfReady();
        }));
}

void NewsWebViewController::OpenUrl(std::string url)
{
    Adopt(std::make_unique<Views::NewsWebViewMessageProtocol>());
    model.Url = std::move(url);
    // The page is loaded later. Starting the browser blocks the game, so the loading indicator must be visible first.
    needsLoading = true;
}

void NewsWebViewController::ShowWithPreloadedNews(
    std::string url, std::unique_ptr<Views::NewsWebViewMessageProtocol> loadedNews)
{
    Adopt(std::move(loadedNews));
    model.Url = std::move(url);
    model.State = {.FinishedLoading = true, .WebAppReady = true, .FinishedMetadataFetch = true};
    UpdateNewsMetadata();
}

bool NewsWebViewController::CanGoBack() const { return CanShowWebApp() && WebView().CanGoBack(); }

void NewsWebViewController::GoBack()
{
    if (!CanGoBack())
        return;
    WebView().GoBack();
    OnGoBack.Raise();
}

void NewsWebViewController::Adopt(std::unique_ptr<Views::NewsWebViewMessageProtocol> page)
{
    subscriptions.push_back(page->OnWebViewMessageReceived.Subscribe(this, &NewsWebViewController::HandleMessage));
    subscriptions.push_back(page->OnPageLoad.Subscribe([this] { HandlePageLoaded(); }));
    subscriptions.push_back(page->OnConnectionError().Subscribe([this] { HandleConnectionError(); }));
    view.SetMessageProtocol(std::move(page));
}

void NewsWebViewController::Load()
{
    needsLoading = false;
    settleTimer.End(); // This timer belongs to the previous load.
    WebView().SetVisibility(false);
    view.SetLoadingIndicatorVisible(true);
    model.StartPageLoad(model.Url); // also forgets the progress of the last load
    WebView().LoadUrl(model.Url);
}

void NewsWebViewController::ComeToFront()
{
    model.IsEnabled = true;
    if (needsLoading)
        Load();
    WatchLoading();
    ShowIfReady();
    rewards->Resume();
}

void NewsWebViewController::GoToBack()
{
    model.IsEnabled = false;
    WebView().SetVisibility(false);
}

void NewsWebViewController::WatchLoading()
{
    pageReadyTimer = MainLoop::After(LongestLoad,
        [this]
        {
            if (model.IsEnabled && !CanShowWebApp())
                HandleConnectionError();
        });
}

void NewsWebViewController::HandlePageLoaded()
{
    UpdateNewsMetadata();
    // The page needs time to update its items before it is shown.
    settleTimer = MainLoop::After(SettleTime,
        [this]
        {
            model.State.FinishedLoading = true;
            ShowIfReady();
        });
}

// Several errors during one load open the error screen only once.
void NewsWebViewController::HandleConnectionError()
{
    needsLoading = true; // The page is loaded again when this screen comes back to the front.
    if (!model.IsEnabled || model.State.Disconnected)
        return;

    model.State.Disconnected = true;
    screen.PushState(
        NewNoInternetConnectionState(context, {.OnCancel = [&machine = screenMachine] { machine.PopToRoot(); }}));
}

void NewsWebViewController::UpdateNewsMetadata()
{
    if (!model.State.WebAppReady || !model.State.FinishedMetadataFetch)
        return;
    view.MessageProtocol().SendData(model.GetNewsOverrideMetadata());
    view.MessageProtocol().SendData(model.GetPromosOverrideMetadata());
}

void NewsWebViewController::ShowIfReady()
{
    if (!CanShowWebApp())
        return;
    view.SetLoadingIndicatorVisible(false);
    view.MessageProtocol().Show();
    OnShown.Raise();
}

// While another screen covers the page, the page can only report that it is ready. Its other requests are ignored.
void NewsWebViewController::HandleMessage(const Views::NewsWebViewMessage& message)
{
    const auto action =
        Logic::TryReadNewsAction({.pageUrl = message.PageUrl, .action = message.Action, .payload = message.Payload},
            context.Application.NewsContentProvider.BaseUrl);
    if (action && (model.IsEnabled || std::holds_alternative<Logic::NewsReadyAction>(*action)))
        std::visit([this](const auto& typed) { Handle(typed); }, *action);
}

void NewsWebViewController::Handle(const Logic::NewsReadyAction&)
{
    if (model.State.WebAppReady)
        return; // The page may report more than once that it is ready.

    model.State.WebAppReady = true;
    UpdateNewsMetadata();
    ShowIfReady();
}

void NewsWebViewController::Handle(const Logic::OpenUrlAction& action)
{
    if (action.External)
    {
        context.NativeFactory.Application.OpenLink(action.Url);
        return OnOpenExternalLink.Raise(action.Url);
    }
    const Ref<Logic::NewsMetadata> item = model.GetNewsMetadataByUrl(action.Url);
    if (!item)
        return; // A link to an unknown item has no effect.
    if (OpenInternalUrlOnExtendedScreen)
        screen.ReplaceState(NewExpandedNewsState(context, {.ContentMetadata = item}));
    else
        screen.PushState(NewNestedNewsState(context, {.ContentMetadata = item}));
}

void NewsWebViewController::Handle(const Logic::OpenPageAction& action)
{
    OnOpenNestedPage.Raise();
    model.SetNewsAsDisplayed(action.PageId);
}

void NewsWebViewController::Handle(const Logic::OpenStoreAction& action)
{
    screenMachine.PresentState(
        NewShopOffersState(context, {.SourceStateId = screen.Id(), .ScrollTo = action.ShopSection}));
}

void NewsWebViewController::Handle(const Logic::ShowSpecialOfferAction& action)
{
    if (const auto offer = TryGetAvailableOffer(action.OfferId))
        OnSpecialOfferDisplayed.Raise(offer);
}

void NewsWebViewController::Handle(const Logic::OpenSpecialOfferAction& action)
{
    const auto offer = TryGetAvailableOffer(action.OfferId);
    if (!offer)
        return Native::TraceMetadata::ReportNonFatalError(
            "Special offer is not available and news is displaying it! " + action.OfferId);

    const bool hasTiers = dynamic_cast<const Data::BundleSpecialOfferData*>(offer.get());
    if (hasTiers)
        screen.PushState(NewOfferTierState(context, {.SpecialOfferData = offer, .SourceStateId = screen.Id()}));
    else
        Handle(Logic::OpenStoreAction{.ShopSection = Data::ShopSectionType::SpecialOffers}); // sells the starter pack
}

void NewsWebViewController::Handle(const Logic::ClaimRewardsAction& action)
{
    rewards->ClaimRewards(action.Id);
    UpdateNewsMetadata();
}

void NewsWebViewController::Handle(const Logic::ShowSeasonRewardsAction&)
{
    context.User.CurrentPlayer()->RankedMode->AutoOpenRankedSeasonRewards = true;
    screen.PushState(NewPlayerProfileRanksState(context));
}

std::shared_ptr<const Data::SpecialOfferData> NewsWebViewController::TryGetAvailableOffer(
    std::string_view offerId) const
{
    return Logic::SpecialOffersProvider(context.Application, *context.User.CurrentPlayer())
        .TryGetAvailableOffer(offerId);
}

}
