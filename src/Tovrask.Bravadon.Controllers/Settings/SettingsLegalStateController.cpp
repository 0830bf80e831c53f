#include "Tovrask.Bravadon.Controllers/Settings/SettingsLegalStateController.h"

#include "Tovrask.Bravadon.Controllers/Permissions/PermissionScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers
{

SettingsLegalStateController::SettingsLegalStateController(Controllers::Context& context)
    : StateController(context, "SettingsLegalState", ScreenType::Transparent), model(context.ManagerFactory)
{
}

void SettingsLegalStateController::OnCreate()
{
    StateController::OnCreate();
    Views::SettingsLegalStateUiView& view = UiView();
    view.SetSelectedCountryStringOnButton(
        CountryScrollerModel().HasSelectedCountry() ? CountryScrollerModel().GetSelectedCountryName()
                                                    : Localizer::Instance().GetText("legal.choose_country"));

    const Native::NativeApplication& device = Context().NativeFactory.Application;
    Listen(view.OnCloseScreenButtonClicked(), [this] { PopState(); });
    Listen(view.OnExternalLinkClicked(),
        [this, &device] { device.OpenLink(model.GetEulaUrl(Localizer::Instance().Language())); });
    Listen(view.OnEPrivacyRedirectButtonClicked(),
        [this, &device] { device.OpenLink(model.GetPrivacyUrl(Localizer::Instance().Language())); });
    Listen(view.OnPrivacyButtonClicked(), [this] { Show(Panel::Privacy); });
    Listen(view.OnPrivacyCloseButtonClicked(), [this] { Show(Panel::Menu); });
    Listen(view.OnLicencesButtonClicked(), [this] { Show(Panel::Licences); });
    Listen(view.OnLicencesCloseButtonClicked(), [this] { Show(Panel::Menu); });
    Listen(
        view.OnCountryVisibilityChanged, [this](bool isVisible) { Show(isVisible ? Panel::Countries : Panel::Menu); });
    Listen(view.CountryScroller().OnCountrySelected, &SettingsLegalStateController::SetCountry);
}

void SettingsLegalStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    UiView().SetCountryButtonActive(model.ShouldShowCountrySelector());
}

void SettingsLegalStateController::OnBackButtonPressed()
{
    if (shownPanel != Panel::Menu)
        return Show(Panel::Menu);

    StateController::OnBackButtonPressed();
}

void SettingsLegalStateController::Show(Panel panel)
{
    const Panel previousPanel = shownPanel;
    shownPanel = panel;
    UiView().SetPrivacyActive(panel == Panel::Privacy);
    UiView().SetLicencesActive(panel == Panel::Licences);
    UiView().SetScrollerActive(panel == Panel::Countries);

    // The player may have chosen a country in which other privacy questions are required.
    if (previousPanel == Panel::Countries && model.IsCompliancePreferenceCollectionRequired())
        PushState(NewComplianceState(Context(), /*isPreferenceMode=*/false));
    if (panel == Panel::Countries)
        FillCountries();
}

void SettingsLegalStateController::FillCountries()
{
    const std::string selected = CountryScrollerModel().GetSelectedCountryName();
    UiView().CountryScroller().ReloadData(CountryScrollerModel().GetSortedCountriesArray(), selected);
    UiView().CountryScroller().ScrollToCountry(selected, /*seconds=*/0);
}

void SettingsLegalStateController::SetCountry(const std::string& name)
{
    CountryScrollerModel().SetOverridenCountryCode(name);
    UiView().SetSelectedCountryStringOnButton(name);
}

State NewSettingsLegalState(Context& context) { return std::make_shared<SettingsLegalStateController>(context); }

}
