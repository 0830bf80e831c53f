import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FlagSelectionStateUiView {
    closeButton: page.closeButton
    flagScrollerUiView: countries.list
    flagSearchInputField: search
    titleText: page.title

    anchors.fill: parent

    Page {
        id: page
        titleKey: "flag_selection.title"

        Panel {
            anchors { fill: parent; topMargin: Theme.gapSmall; bottomMargin: Theme.gapLarge }

            InputField {
                id: search
                x: Theme.margin
                y: Theme.margin
                width: parent.width - 2 * x
                icon: "sprites/symbols/Search.svg"
                hintKey: "flag_selection.search"
                hasCounter: false
            }
            CountryList {
                id: countries
                anchors {
                    fill: parent; margins: Theme.margin; topMargin: search.y + search.height + Theme.gap
                    bottomMargin: Theme.gapLarge
                }
            }
        }
    }
}
