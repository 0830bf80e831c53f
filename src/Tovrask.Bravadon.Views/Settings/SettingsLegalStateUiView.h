#pragma once

#include "Tovrask.Bravadon.Views/Profile/CountryScrollerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A menu that can be replaced by one of three panels: the privacy notice, the licences, or the list of countries.
class SettingsLegalStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnCloseScreenButtonClicked() { return closeScreenButton->OnClicked; }
    Event<>& OnExternalLinkClicked() { return termsButton->OnClicked; }
    Event<>& OnPrivacyButtonClicked() { return privacyButton->OnClicked; }
    Event<>& OnPrivacyCloseButtonClicked() { return privacyCloseButton->OnClicked; }
    Event<>& OnEPrivacyRedirectButtonClicked() { return privacyRedirectButton->OnClicked; }
    Event<>& OnLicencesButtonClicked() { return licencesButton->OnClicked; }
    Event<>& OnLicencesCloseButtonClicked() { return licencesCloseButton->OnClicked; }
    Event<bool> OnCountryVisibilityChanged;

    CountryScrollerUiView& CountryScroller() const { return *countryScrollerUiView; }

    void SetSelectedCountryStringOnButton(const std::string& name) { countrySelectorButton->SetText(name); }
    void SetCountryButtonActive(bool isActive) { countrySelector->SetActive(isActive); }
    void SetScrollerActive(bool isActive) { countryScreen->SetActive(isActive); }
    void SetPrivacyActive(bool isActive) { privacyScreen->SetActive(isActive); }
    void SetLicencesActive(bool isActive) { licencesScreen->SetActive(isActive); }

protected:
    void OnCreated() override
    {
        BaseStateUiView::OnCreated();
        countrySelectorButton->OnClicked.Add([this] { OnCountryVisibilityChanged.Raise(/*isVisible=*/true); });
        closeCountryScrollerButton->OnClicked.Add([this] { OnCountryVisibilityChanged.Raise(/*isVisible=*/false); });
    }

private:
    VIEW_PART(ButtonComponent, closeScreenButton)
    VIEW_PART(ButtonComponent, termsButton)
    VIEW_PART(ButtonComponent, privacyButton)
    HOST_PART(SceneObject, privacyScreen)
    VIEW_PART(ButtonComponent, privacyCloseButton)
    VIEW_PART(ButtonComponent, privacyRedirectButton)
    VIEW_PART(ButtonComponent, licencesButton)
    HOST_PART(SceneObject, licencesScreen)
    VIEW_PART(ButtonComponent, licencesCloseButton)
    HOST_PART(SceneObject, countrySelector)
    VIEW_PART(ButtonComponent, countrySelectorButton)
    HOST_PART(SceneObject, countryScreen)
    VIEW_PART(ButtonComponent, closeCountryScrollerButton)
    VIEW_PART(CountryScrollerUiView, countryScrollerUiView)
};

}
