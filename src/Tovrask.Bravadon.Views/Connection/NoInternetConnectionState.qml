import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

NoInternetConnectionStateUiView {
    closeButton: page.closeButton
    retryButton: retry
    headerText: header
    retryingText: retrying
    progressIndicatorPanel: spinner
    iconPanel: icons
    noInternetConnectionIcon: noConnection
    errorIcon: error

    anchors.fill: parent

    Page {
        id: page
        hasTitle: false

        Column {
            anchors.centerIn: parent
            width: parent.width
            spacing: Theme.gapLarge + page.safeArea.spare * 0.06

            Item {
                width: parent.width
                height: 400

                SceneObject {
                    id: icons
                    anchors.fill: parent

                    Icon { id: noConnection; anchors.fill: parent; source: "sprites/system/NoConnection.svg" }
                    Icon { id: error; anchors.fill: parent; source: "sprites/system/Error.svg" }
                }
                Spinner { id: spinner; anchors.centerIn: parent; width: 180; height: 180 }
            }
            Section {
                spacing: Theme.gap

                Label {
                    id: header
                    width: parent.width
                    height: 72
                    size: Theme.fontTitle
                    color: Theme.gold
                    alignment: Qt.AlignCenter
                }
                Divider {}
                Paragraph {
                    key: error.active ? "no_internet.server_error" : "no_internet.check_connection"
                    color: Theme.soft
                    alignment: Qt.AlignHCenter
                }
            }
            Item {
                width: parent.width
                height: 112

                Button {
                    id: retry
                    anchors.centerIn: parent
                    width: 400
                    height: parent.height
                    look: Button.Yellow
                    key: "startup.retry"
                }
                Label {
                    id: retrying
                    anchors.fill: parent
                    key: "startup.connecting_to_server"
                    size: Theme.fontLarge
                    alignment: Qt.AlignCenter
                }
            }
        }
    }
}
