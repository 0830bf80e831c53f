import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

MessageBoxStateUiView {
    hasOverlayBackground: true
    backdrop: backdrop
    headerText: popup.title
    messageText: message
    closeButton: popup.closeButton
    mainButton: main
    secondaryButton: secondary

    anchors.fill: parent

    SceneObject { id: backdrop; active: false; anchors.fill: parent; Backdrop {} }
    Popup {
        id: popup
        closeButton.active: false
        buttons: [
            Button { id: secondary; active: false },
            Button { id: main; active: false }
        ]

        Well {
            visible: message.active
            width: parent.width
            height: Math.max(160, message.height + 2 * Theme.gapLarge)

            Paragraph { id: message; anchors.centerIn: parent; width: parent.width - 2 * Theme.margin; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
        }
    }
}
