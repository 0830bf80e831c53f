import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

StartupStateUiView {
    progressPanel: frame
    loadingBar: bar
    connectingToServerText: connecting
    error: failure
    errorText: reason
    retryButton: retry

    anchors.fill: parent

    StartupScene { anchors.fill: parent }
    PhoneColumn {
        id: safe

        ImageComponent { x: 10; y: Theme.gapTiny + safe.spare * 0.35; source: "sprites/startup/Logo.svg" }
        ImageComponent {
            id: frame
            anchors.horizontalCenter: parent.horizontalCenter
            y: safe.height - 106 - safe.spare * 0.2
            width: 560
            height: 52
            border: 26
            source: "sprites/shared/BarFrame.svg"

            ImageComponent {
                id: bar
                anchors { fill: parent; margins: 14 }
                border: 11
                fillAmount: 0
                colors: Theme.green
                source: "sprites/shared/BarFill.svg"
            }
            Label {
                id: connecting
                active: false
                key: "startup.connecting_to_server"
                x: (frame.width - width) / 2
                y: frame.height + Theme.gapTiny
                width: Theme.phonePageWidth
                alignment: Qt.AlignHCenter
            }
        }
        Section {
            id: failure
            active: false
            x: Theme.margin
            y: frame.y - height - Theme.gap
            width: Theme.phonePageWidth
            spacing: Theme.gap

            Paragraph { id: reason; alignment: Qt.AlignHCenter }
            Button {
                id: retry; anchors.horizontalCenter: parent.horizontalCenter; width: 320; look: Button.Green
                key: "startup.retry"
            }
        }
    }
}
