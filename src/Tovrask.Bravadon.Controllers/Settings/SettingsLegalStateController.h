#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Settings/SettingsLegalModel.h"
#include "Tovrask.Bravadon.Views/Settings/SettingsLegalStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class SettingsLegalStateController : public StateController<Views::SettingsLegalStateUiView>
{
public:
    explicit SettingsLegalStateController(Controllers::Context& context);

    Logic::CountryScrollerModel& CountryScrollerModel() { return model.CountryScrollerModel; }
    bool DidChangeCountry() const { return model.HasCountryChanged(); }

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnBackButtonPressed() override;

private:
    enum class Panel
    {
        Menu,
        Privacy,
        Licences,
        Countries,
    };

    void Show(Panel panel);
    void FillCountries();
    void SetCountry(const std::string& name);

    Logic::SettingsLegalModel model;
    Panel shownPanel = Panel::Menu;
};

}
