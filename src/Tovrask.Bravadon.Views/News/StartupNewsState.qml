import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A promotion that pops up.
NewsStateUiView {
    closeButton: popup.closeButton
    webViewRect: rect
    loadingIndicator: spinner

    anchors.fill: parent

    Backdrop {}
    Popup {
        id: popup
        titleKey: "options.news"

        Well {
            width: parent.width
            height: 780

            Spinner { id: spinner; anchors.centerIn: parent; width: 140; height: 140 }
            Item { id: rect; anchors { fill: parent; margins: Theme.gapSmall } }
        }
    }
}
