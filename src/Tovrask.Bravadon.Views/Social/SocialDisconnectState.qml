import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BaseStateUiView {
    hasOverlayBackground: true

    anchors.fill: parent

    Popup {
        titleKey: "social.reconnecting.title"
        colors: Theme.red
        closeButton.active: false

        Item {
            width: parent.width
            height: 220

            Spinner { anchors.centerIn: parent; width: 220; height: 220 }
            Icon { anchors.centerIn: parent; size: 130; source: "sprites/friends/Friends.svg" }
        }
        Paragraph { key: "social.reconnecting.description"; alignment: Qt.AlignHCenter }
    }
}
