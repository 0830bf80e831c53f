#pragma once

#include "Base/MainLoop.h"
#include "Tovrask.Bravadon.Controllers/News/NewsRewardsController.h"
#include "Tovrask.Bravadon.Logic/News/NewsActions.h"
#include "Tovrask.Bravadon.Logic/News/NewsWebViewModel.h"
#include "Tovrask.Bravadon.Views/News/NewsStateUiView.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Data
{
struct SpecialOfferData;
}

namespace Tovrask::Bravadon::Controllers
{

// Loads the page of a news screen, shows it when it is ready, and runs the actions that it requests.
class NewsWebViewController
{
public:
    NewsWebViewController(Context& context, ScreenStack::ScreenMachine& screenMachine, ScreenStack::IStateBase& screen,
        Views::NewsStateUiView& view);

    bool OpenInternalUrlOnExtendedScreen = false; // true: linked pages replace this screen; false: they open above it

    Event<>& OnRewardsCollected() { return rewards->OnFinishRewardsCollection; }
    Event<std::string> OnOpenExternalLink;
    Event<std::shared_ptr<const Data::SpecialOfferData>> OnSpecialOfferDisplayed;
    Event<Ref<Logic::PayloadMetadata>> OnAnalyticsEventReceived;
    Event<> OnOpenNestedPage; // raised when an article opens inside the web view
    Event<> OnGoBack;
    Event<> OnShown; // also raised when the screen returns to the front

    // A screen calls one of these two functions, and only once.
    void OpenUrl(std::string url);
    void ShowWithPreloadedNews(std::string url, std::unique_ptr<Views::NewsWebViewMessageProtocol> loadedNews);

    bool CanShowWebApp() const { return model.CanShowWebApp(); }
    bool CanGoBack() const;
    void GoBack();

private:
    void Adopt(std::unique_ptr<Views::NewsWebViewMessageProtocol> page);
    Host::WebViewComponent& WebView() const { return view.MessageProtocol().WebView(); }
    void Load();
    void ComeToFront();
    void GoToBack();
    void WatchLoading();
    void HandlePageLoaded();
    void HandleConnectionError();
    void UpdateNewsMetadata();
    void ShowIfReady();

    void HandleMessage(const Views::NewsWebViewMessage& message);
    void Handle(const Logic::NewsReadyAction&);
    void Handle(const Logic::OpenUrlAction& action);
    void Handle(const Logic::OpenPageAction& action);
    void Handle(const Logic::OpenStoreAction&);
    void Handle(const Logic::ShowSpecialOfferAction& action);
    void Handle(const Logic::OpenSpecialOfferAction& action);
    void Handle(const Logic::ClaimRewardsAction& action);
    void Handle(const Logic::ResourceLoadErrorAction&) { HandleConnectionError(); }
    void Handle(const Logic::SendAnalyticsEventAction& action) { OnAnalyticsEventReceived.Raise(action.Payload); }
    void Handle(const Logic::ShowSeasonRewardsAction&);
    std::shared_ptr<const Data::SpecialOfferData> TryGetAvailableOffer(std::string_view offerId) const;

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    ScreenStack::IStateBase& screen;
    Views::NewsStateUiView& view;
    Logic::NewsWebViewModel model;
    const std::shared_ptr<NewsRewardsController> rewards;
    bool needsLoading = false; // true if the page must be loaded when the screen comes to the front
    Base::Timer pageReadyTimer;
    Base::Timer settleTimer;
    Subscriptions subscriptions;
};

}
