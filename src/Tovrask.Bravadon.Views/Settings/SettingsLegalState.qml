import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Profile"

SettingsLegalStateUiView {
    hasOverlayBackground: true
    closeScreenButton: menu.closeButton
    termsButton: terms
    privacyButton: showPrivacy
    privacyScreen: privacy
    privacyCloseButton: privacy.closeButton
    privacyRedirectButton: readMore
    licencesButton: showLicences
    licencesScreen: licences
    licencesCloseButton: licences.closeButton
    countrySelector: country
    countrySelectorButton: showCountries
    countryScreen: countries
    closeCountryScrollerButton: countries.closeButton
    countryScrollerUiView: list.list

    anchors.fill: parent

    Popup {
        id: menu
        active: !privacy.active && !licences.active && !countries.active
        titleKey: "settings.legal"

        Icon { anchors.horizontalCenter: parent.horizontalCenter; size: 170; source: "sprites/symbols/Scroll.svg" }
        Button { id: terms; width: parent.width; look: Button.Blue; key: "legal.terms" }
        Button { id: showPrivacy; width: parent.width; look: Button.Blue; key: "legal.privacy" }
        Button { id: showLicences; width: parent.width; look: Button.Blue; key: "legal.licences" }
        OptionRow {
            id: country; key: "legal.country"; height: Theme.buttonHeight
            Button { id: showCountries; width: 340; size: Theme.fontBody }
        }
    }
    Popup {
        id: privacy
        active: false
        titleKey: "legal.privacy"
        buttons: Button { id: readMore; width: 400; look: Button.Blue; key: "legal.read_more" }

        ScrollText { height: 680 + privacy.spare / 2; text.key: "legal.privacy_text" }
    }
    Popup {
        id: licences
        active: false
        titleKey: "legal.licences"

        ScrollText { height: 800 + licences.spare / 2; text.key: "legal.licences_text" }
    }
    Popup {
        id: countries
        active: false
        titleKey: "legal.country"

        Paragraph { key: "legal.country_explanation"; color: Theme.soft; alignment: Qt.AlignHCenter }
        CountryList { id: list; width: parent.width; height: 760 + countries.spare / 2 }
    }
}
