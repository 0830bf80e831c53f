#include "Tovrask.Bravadon.Controllers/News/NewsStateController.h"

#include "Tovrask.Bravadon.Controllers/News/NewsBackgroundLoader.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadataProcessor.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

BaseNewsStateController::BaseNewsStateController(Controllers::Context& context, std::string id)
    : StateController(context, std::move(id), ScreenType::Opaque)
{
}

void BaseNewsStateController::OnCreate()
{
    StateController::OnCreate();
    webView.emplace(Context(), Machine(), *this, UiView());
}

void BaseNewsStateController::OnDestroy()
{
    StateController::OnDestroy();
    webView.reset();
}

NewsStateController::NewsStateController(Controllers::Context& context)
    : BaseNewsStateController(context, "NewsState"), model(context.User, context.Application)
{
}

void NewsStateController::OnCreate()
{
    BaseNewsStateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnGoBackButtonClicked, [this] { WebViewController().GoBack(); });
    Listen(WebViewController().OnOpenNestedPage, [this] { SetNestedPageHeader(true); });
    Listen(WebViewController().OnGoBack, [this] { SetNestedPageHeader(false); });
    Listen(WebViewController().OnShown, [this] { model.SerializeDisplayedNews(); }); // marks the news as seen
    Logic::UpdateUnlockedTags(Context().Application, Context().User); // The address of the news contains these tags.
    WebViewController().OpenUrl(model.GetCurrentNewsUrl(Localizer::Instance().Language()));
}

void NewsStateController::OnBackButtonPressed()
{
    WebViewController().CanGoBack() ? WebViewController().GoBack() : BaseNewsStateController::OnBackButtonPressed();
}

void NewsStateController::SetNestedPageHeader(bool isNested)
{
    UiView().SetTitleVisible(!isNested);
    UiView().SetGoBackButtonVisible(isNested);
}

BaseStandaloneNewsStateController::BaseStandaloneNewsStateController(
    StandaloneNewsStateArgs args, Controllers::Context& context, std::string id)
    : BaseNewsStateController(context, std::move(id)), StateArgs(std::move(args))
{
}

void BaseStandaloneNewsStateController::OnCreate()
{
    BaseNewsStateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked(), [this] { OnCloseButtonClicked(); });
    Listen(UiView().OnGoBackButtonClicked, [this] { PopState(); });
    // The screen closes after the player has received the rewards of the news.
    Listen(WebViewController().OnRewardsCollected(), [this] { WhenInFront([this] { Machine().PopToRoot(); }); });
    UiView().SetTitleVisible(StateArgs.ShowTitle);
    Logic::SetNewsAsDisplayed(*Context().User.CurrentPlayer()->News, StateArgs.ContentMetadata.Get());
    ShowPage();
}

void BaseStandaloneNewsStateController::ShowPage()
{
    const Logic::NewsMetadata& item = *StateArgs.ContentMetadata;
    const std::string& url = item.GetLocalizedUrl(Localizer::Instance().Language());
    NewsBackgroundLoader& loader = Need(Context().NewsBackgroundLoader);
    if (loader.IsNewsLoaded(item))
        WebViewController().ShowWithPreloadedNews(url, loader.GetLoadedNews(item));
    else
        WebViewController().OpenUrl(url);
}

void BaseStandaloneNewsStateController::OnDestroy()
{
    BaseNewsStateController::OnDestroy();
    Need(Context().NewsBackgroundLoader).LoadNext();
}

StartupNewsStateController::StartupNewsStateController(StandaloneNewsStateArgs args, Controllers::Context& context)
    : BaseStandaloneNewsStateController(std::move(args), context, "StartupNewsState")
{
}

void StartupNewsStateController::OnCreate()
{
    BaseStandaloneNewsStateController::OnCreate();
    UiView().MessageProtocol().DisableScrollBounce();
    WebViewController().OpenInternalUrlOnExtendedScreen = true;
    Listen(WebViewController().OnOpenExternalLink, [this] { PopState(); });
}

State NewNewsState(Context& context) { return std::make_shared<NewsStateController>(context); }

State NewNestedNewsState(Context& context, StandaloneNewsStateArgs args)
{
    return std::make_shared<BaseStandaloneNewsStateController>(std::move(args), context, "NestedNewsState");
}

State NewExpandedNewsState(Context& context, StandaloneNewsStateArgs args)
{
    return std::make_shared<BaseStandaloneNewsStateController>(std::move(args), context, "ExpandedNewsState");
}

State NewStartupNewsState(Context& context, StandaloneNewsStateArgs args)
{
    return std::make_shared<StartupNewsStateController>(std::move(args), context);
}

}
