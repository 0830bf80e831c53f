import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

DeveloperMenuStateUiView {
    hasOverlayBackground: true
    simpleMenu: simple
    detailedMenu: detailed
    contentMenu: content
    centerPanel: actions
    quickActionPrefab: Button { width: parent?.width ?? 0; look: Button.Blue }
    closeButton: popup.closeButton
    developerButton: developer
    sendLogsButton: sendLogs
    unlockDevMode: unlock

    anchors.fill: parent

    SceneObject {
        id: simple
        anchors.fill: parent

        Popup {
            id: popup
            title.text: "Developer"

            Column { id: actions; width: parent.width; spacing: Theme.gap }
            Button { id: sendLogs; width: parent.width; text: "SEND LOGS" }
            Button { id: developer; width: parent.width; look: Button.Yellow; text: "ALL MENUS" }
            Pressable {
                id: unlock
                width: parent.width
                height: 44

                Label {
                    anchors.fill: parent
                    size: Theme.fontSmall
                    color: Theme.faint
                    text: "Tools for developers"
                    alignment: Qt.AlignCenter
                }
            }
        }
    }
    SceneObject {
        id: detailed
        anchors.fill: parent

        Backdrop {}
        SafeArea { SceneObject { id: content; anchors.fill: parent } }
    }
}
