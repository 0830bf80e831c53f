#pragma once

#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Controllers/News/NewsWebViewController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/News/NewsStateModel.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// A screen that shows a web page.
class BaseNewsStateController : public StateController<Views::NewsStateUiView>
{
public:
    NewsWebViewController& WebViewController() { return webView.value(); } // exists from OnCreate to OnDestroy

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    BaseNewsStateController(Controllers::Context& context, std::string id);

    void OnCreate() override;
    void OnDestroy() override;

private:
    std::optional<NewsWebViewController> webView;
};

// The news feed. Its articles open inside the same web view.
class NewsStateController : public BaseNewsStateController
{
public:
    explicit NewsStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override;

private:
    void SetNestedPageHeader(bool isNested);

    Logic::NewsStateModel model;
};

// A screen with a single page.
class BaseStandaloneNewsStateController : public BaseNewsStateController
{
public:
    BaseStandaloneNewsStateController(StandaloneNewsStateArgs args, Controllers::Context& context, std::string id);

    const StandaloneNewsStateArgs StateArgs;

protected:
    void OnCreate() override;
    void OnDestroy() override;
    virtual void OnCloseButtonClicked() { Machine().PopToRoot(); }

private:
    void ShowPage();
};

class StartupNewsStateController : public BaseStandaloneNewsStateController
{
public:
    StartupNewsStateController(StandaloneNewsStateArgs args, Controllers::Context& context);

protected:
    void OnCreate() override;
};

}
