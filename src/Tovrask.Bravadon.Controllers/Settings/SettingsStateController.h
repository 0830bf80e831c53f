#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Settings/SettingsStateModel.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class SettingsStateController : public StateController<Views::SettingsStateUiView>
{
public:
    explicit SettingsStateController(Controllers::Context& context);

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnIdle() override;
    void OnDestroy() override;

private:
    void ShowSettings();
    void ShowToggles();
    void ListenToButtons();
    void AllowFriendRequests(bool allow);
    void HandleSignInChange();
    void OpenPrivacySettings();
    void OpenUserSupport();

    Logic::SettingsStateModel model;
};

}
