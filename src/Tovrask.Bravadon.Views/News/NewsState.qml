import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A web page that fills the screen.
NewsStateUiView {
    property alias canGoBack: back.active

    closeButton: page.closeButton
    goBackButton: back
    webViewRect: rect
    loadingIndicator: spinner
    title: ribbon

    anchors.fill: parent

    Page {
        id: page
        hasTitle: false

        Panel {
            // The title is above the panel.
            anchors { fill: parent; margins: -Theme.gapSmall; topMargin: 118; bottomMargin: Theme.margin }

            Well {
                anchors { fill: parent; margins: Theme.gapSmall; bottomMargin: Theme.gap }

                Spinner { id: spinner; anchors.centerIn: parent; width: 140; height: 140 }
                Item { id: rect; anchors { fill: parent; margins: Theme.gapSmall } }
            }
        }
        Ribbon { id: ribbon; x: (parent.width - width) / 2; width: 480; key: "options.news" }
        Button {
            id: back; active: false; x: -Theme.gapSmall; y: Theme.gapTiny; width: 96; height: 84; look: Button.Blue
            icon: "sprites/symbols/Back.svg"
        }
    }
}
