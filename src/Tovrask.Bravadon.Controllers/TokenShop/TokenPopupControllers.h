#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenPopupUiViews.h"

namespace Tovrask::Bravadon::Config
{
struct TokenCurrencyViewConfig;
}

namespace Tovrask::Bravadon::Controllers
{

// These popups only inform the player. The changes that they show were made before they open.
class TokenPopupStateController : public StateController<Views::TokenPopupStateUiView>
{
protected:
    TokenPopupStateController(Controllers::Context& context, std::string id);

    void OnCreate() override;
    virtual void OnClose() { PopState(); }
    virtual void OnOkay() { OnClose(); }

    // Shows a picture of the tokens that `creativeId` names, or of the current cycle's tokens if it is empty. Shows
    // nothing if this version of the game does not have these tokens.
    void ShowTokens(AssetReference Config::TokenCurrencyViewConfig::*picture, std::string creativeId = {});
    void ShowTimeLeft(std::string textKey, std::function<void()> onEnd = {});
};

class TokenExpiredPopupStateController : public TokenPopupStateController
{
public:
    TokenExpiredPopupStateController(Controllers::Context& context, Logic::TokenMeltdown model);

    const Logic::TokenMeltdown Model;

protected:
    void OnCreate() override;
    void OnClose() override;
    void OnBackButtonPressed() override { OnClose(); }
};

class TokenMeltdownPopupStateController : public TokenPopupStateController
{
public:
    TokenMeltdownPopupStateController(Controllers::Context& context, Logic::TokenMeltdown model);

    const Logic::TokenMeltdown Model;

protected:
    void OnCreate() override;
};

class TokenShopRefreshedPopupStateController : public TokenPopupStateController
{
public:
    explicit TokenShopRefreshedPopupStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnOkay() override;
};

class TokenOfTheWeekPopupStateController : public TokenPopupStateController
{
public:
    explicit TokenOfTheWeekPopupStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
};

}
